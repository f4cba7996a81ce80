#pragma once

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/big_number.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/price_button.h"
#include "kit/reward_ad_button.h"

namespace Tamber {

class AbstractOfflineEarningComputeSvr;

// Pays out what the showrooms earned while the player was away: once, twice for diamonds, or three times for
// an advertisement.
class OfflineEarningWindow : public WindowBase {
 public:
  inline static Ref<OfflineEarningWindow> instance;
  Ref<Label> offlineGetCoinText;
  Ref<Label> totalOfflineTimeDescTxt;
  Ref<Object> reachMaxEffectTipTxt, awayText;  // what is said of a full drawer, and of any other
  Ref<Image> drawer;
  Ref<LocalizationText> effectOfflineTimeDescTxt;
  Ref<PriceButton> diamondBtn;
  Ref<LocalizationText> diamondBtnText;  // twice as much
  Ref<RewardAdButton> rewardAdButton;
  Ref<Object> moneyIcon;
  COMPONENT(OfflineEarningWindow, WindowBase, offlineGetCoinText, totalOfflineTimeDescTxt,
            reachMaxEffectTipTxt, awayText, drawer, effectOfflineTimeDescTxt, diamondBtn, diamondBtnText,
            rewardAdButton, moneyIcon)
  METHODS(OfflineEarningWindow, TakeOnce, TakeTwice, TakeThreeTimes)

  static bool CheckWindowExist() { return instance && !instance->IsClosing(); }
  // In this window, or added to the one that is open; null when there is nothing to take, or not yet.
  static WindowBase* Offer();
  void Init(AbstractOfflineEarningComputeSvr* computeSvrParam);
  void Refresh();  // another absence may have come on top

  void OnCreate() override;
  void OnDestroy() override;

 protected:
  void Close() override;

 private:
  void TakeOnce();
  void TakeTwice();
  void TakeThreeTimes();  // after the advertisement
  void Take(int multiple);

  AbstractOfflineEarningComputeSvr* computeSvr = nullptr;
  int realEffectHour = 0;  // a started hour counts as a whole one
  int costDiamondNum = 0;
};

}  // namespace Tamber
