#pragma once

#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/count_down_text.h"
#include "kit/reward_ad_button.h"

namespace Tamber {

// Two bags, one of coins and one of diamonds, each for an advertisement, with a pause after each. The game
// doesn't hand them out at present: a window that nobody has filled goes at once.
class LuckyBagWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Object> coinBag, diamondBag;
  Ref<RewardAdButton> coinBtn, diamondBtn;
  Ref<Label> coinBtnNumText, diamondBtnNumText;
  Ref<CountDownText> coinBtnCountDownTimeText, diamondBtnCountDownTimeText;  // in place of the buttons
  COMPONENT(LuckyBagWindow, WindowBase, coinBag, diamondBag, coinBtn, diamondBtn, coinBtnNumText,
            diamondBtnNumText, coinBtnCountDownTimeText, diamondBtnCountDownTimeText)
  METHODS(LuckyBagWindow, ReceiveCoin, ReceiveDiamond, OnCloseBtnClick)

  void Init();
  void OnStart() override;
  void AddEvent() override;
  void OnCloseBtnClick() override;

 private:
  void RefreshCountDown();
  void ReceiveCoin();
  void ReceiveDiamond();

  bool isFilled = false;
};

}  // namespace Tamber
