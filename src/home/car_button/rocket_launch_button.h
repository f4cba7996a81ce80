#pragma once

#include "data/tables/car_config.h"
#include "engine/armature/armature.h"
#include "engine/ui/button.h"
#include "framework/names.h"

namespace Tamber {

// Sends the rocket up once its present stage is complete.
class RocketLaunchButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Button> button;
  Ref<Armature> buttonDb;
  COMPONENT(RocketLaunchButton, Component, button, buttonDb)

  void UpdateData(const RocketCarConfig* rocket);
  void OnCreate() override;

 private:
  void CheckShow();
  void RefreshBtnShow();
  void ShowBtnOpenAnim();
  void ShowBtnPressAnim();
  void OnClick();
  bool IsReady() const;

  const RocketCarConfig* config = nullptr;
};

}  // namespace Tamber
