#pragma once

#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// Mail from Mars: a launched rocket is back, with coins, diamonds and a letter of those who stayed there.
class RocketLaunchRewardWindow : public WindowBase, public Takes<int> {
 public:
  Ref<LocalizationText> letter;
  Ref<Label> coinNumText, diamondNumText;
  Ref<Object> coinImg, diamondImg;
  COMPONENT(RocketLaunchRewardWindow, WindowBase, letter, coinNumText, diamondNumText, coinImg, diamondImg)
  METHODS(RocketLaunchRewardWindow, OnReceiveBtnClick)

  void Init(int launchStage) override;

 private:
  void OnReceiveBtnClick();

  int rocketLaunchStage = 0;
};

}  // namespace Tamber
