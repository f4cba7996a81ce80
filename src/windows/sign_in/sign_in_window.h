#pragma once

#include <vector>

#include "data/tables/daily_reward_config.h"
#include "engine/armature/armature.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"
#include "windows/sign_in/small_reward_item.h"

namespace Tamber {

// A calendar with a reward for each day on which the player comes. He takes today's with one tap; it is paid
// at once, and the window goes when he has seen what it was.
class SignInWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Object> receiveBtn, closeBtn;  // the second one when nothing is left for today
  Ref<Image> mask;                   // darkens the game
  std::vector<Ref<SmallRewardItem>> rewardItemList;
  Ref<Armature> boxAni;
  FIELDS_OF(SignInWindow, WindowBase, receiveBtn, closeBtn, mask, rewardItemList, boxAni)
  METHODS(SignInWindow, OnReceiveBtnClick)

  void OnCloseBtnClick() override;  // the back key takes today's reward, too

 protected:
  virtual bool HasRewardForToday() const = 0;
  virtual void ReceiveSignInReward() = 0;
  void UpdateRewardList(const std::vector<SignInRewardConfig>& configList, int alreadyReceivedDay);

 private:
  void OnReceiveBtnClick();
  Routine PlayEffect(Ref<WindowBase> modelShow);
  Routine OpenBag();
  void FadeMask();

  Ref<SmallRewardItem> todayItem;
  ItemConfig todayReward;
};

}  // namespace Tamber
