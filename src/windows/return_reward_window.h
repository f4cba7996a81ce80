#pragma once

#include "engine/armature/armature.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/wants_answer.h"
#include "framework/window_base.h"

namespace Tamber {

// Welcomes a player who was away for days, with coins, diamonds and an hour of double earning.
class ReturnRewardWindow : public WindowBase, public WantsAnswer {
 public:
  Ref<Label> coinNumText, diamondNumText;
  Ref<LocalizationText> buffEnableTimeText;
  Ref<Object> coinImg, diamondImg;
  Ref<Armature> figure;
  COMPONENT(ReturnRewardWindow, WindowBase, coinNumText, diamondNumText, buffEnableTimeText, coinImg,
            diamondImg, figure)
  METHODS(ReturnRewardWindow, OnReceiveBtnClick)

  void OnStart() override;

 private:
  void OnReceiveBtnClick();

  int returnNum = 0;
};

}  // namespace Tamber
