#pragma once

#include "data/enums/person_enums.h"
#include "engine/ui/label.h"
#include "framework/big_number.h"
#include "framework/window_base.h"
#include "kit/reward_ad_button.h"

namespace Tamber {

// Tells what a rich guest has paid, which the player has already. For an advertisement he pays it once more.
class BigStomachKingDetailWindow : public WindowBase,
                                   public Takes<BigNumber, BigStomachKingAppearReasonEnum> {
 public:
  Ref<Label> earningText;
  Ref<RewardAdButton> adButton;
  Ref<Object> closeBtn;
  COMPONENT(BigStomachKingDetailWindow, WindowBase, earningText, adButton, closeBtn)
  METHODS(BigStomachKingDetailWindow, ReceiveAgain)

  void Init(BigNumber bigStomachKingEarning, BigStomachKingAppearReasonEnum reason) override;

  void OnCreate() override;
  void OnDestroy() override;

 private:
  void RefreshBtnState();
  void ReceiveAgain();

  BigNumber earning;
};

}  // namespace Tamber
