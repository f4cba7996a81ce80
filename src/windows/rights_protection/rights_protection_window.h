#pragma once

#include "engine/ui/label.h"
#include "framework/window_base.h"
#include "kit/price_button.h"

namespace Tamber {

// How to calm the crying customer: money, or an advertisement that he watches together with the player and
// that he tells everybody about. When he has cried his fill and goes, so does the window.
class RightsProtectionWindow : public WindowBase {
 public:
  Ref<PriceButton> payBtn;
  Ref<Object> reputationIcon;
  Ref<Label> adCanAddReputationText;
  COMPONENT(RightsProtectionWindow, WindowBase, payBtn, reputationIcon, adCanAddReputationText)
  METHODS(RightsProtectionWindow, Comfort, PayCoin)

  void OnCreate() override;
  void OnFrame() override;

 protected:
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void Comfort();  // the advertisement was watched
  void PayCoin();

  BigNumber needCoin;
};

}  // namespace Tamber
