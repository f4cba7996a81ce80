#pragma once

#include "engine/ui/label.h"
#include "framework/big_number.h"
#include "framework/wants_answer.h"
#include "framework/window_base.h"
#include "kit/reward_ad_button.h"

namespace Tamber {

// Counts up what a fever has brought, which the player has already. For an advertisement he gets it twice
// more.
class HotSellDetailWindow : public WindowBase, public Takes<BigNumber>, public WantsAnswer {
 public:
  Ref<Label> earningText;
  Ref<Object> moneyIcon;
  Ref<RewardAdButton> rewardAdButton;
  COMPONENT(HotSellDetailWindow, WindowBase, earningText, moneyIcon, rewardAdButton)
  METHODS(HotSellDetailWindow, NormalBtnClick, ReceiveDouble)

  void Init(BigNumber hotSellEarning) override;
  void Remove() override;

  void OnDestroy() override;

 private:
  void NormalBtnClick() { Close(); }
  void ReceiveDouble();  // the advertisement was watched

  BigNumber earning;
};

}  // namespace Tamber
