#pragma once

#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// How to get rid of the guest on the car: an advertisement drives him off so fast that he leaves a car model
// behind, and asking him to go ends in a quarrel that everybody hears.
class HarassGuestWindow : public WindowBase {
 public:
  Ref<Object> normalExpelReduceReputationIcon;
  Ref<Label> normalExpelReduceReputationNumText;
  Ref<LocalizationText> normalExpelTipsText;
  COMPONENT(HarassGuestWindow, WindowBase, normalExpelReduceReputationIcon,
            normalExpelReduceReputationNumText, normalExpelTipsText)
  METHODS(HarassGuestWindow, DriveOff, Expel)

  void OnCreate() override;
  void OnStart() override;

 protected:
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void DriveOff();  // the advertisement was watched
  void Expel();
};

}  // namespace Tamber
