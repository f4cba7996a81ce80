#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// Leads to the gifts of the fans. Its tip blinks while a free one waits.
class HomeRacingSupportButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<HomeRacingSupportButton> instance;
  Ref<Object> tipImage;
  COMPONENT(HomeRacingSupportButton, Component, tipImage)
  METHODS(HomeRacingSupportButton, OnClick)

  void Init();
  void OnClick();
  bool GetRedDotState() const { return showTip; }

  void OnCreate() override { instance = this; }
  void OnFrame() override;

 private:
  void Refresh();

  bool showTip = false;
  float intervalTime = 0;
};

}  // namespace Tamber
