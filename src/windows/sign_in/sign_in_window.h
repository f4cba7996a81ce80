#pragma once

#include <vector>

#include "data/tables/daily_reward_config.h"
#include "engine/armature/armature.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"
#include "windows/sign_in/small_reward_item.h"

namespace Tamber {

// A calendar with a reward for each day on which the player comes. He takes today's with one tap; it is paid
// at once, and the window goes when he has seen what it was. Until then the back key does nothing.
class SignInWindow : public WindowBase {
 public:
  Ref<Object> receiveBtn, closeBtn;  // the second one when nothing is left for today
  Ref<Image> mask;                   // darkens the game
  std::vector<Ref<SmallRewardItem>> rewardItemList;
  Ref<Armature> boxAni;
  FIELDS_OF(SignInWindow, WindowBase, receiveBtn, closeBtn, mask, rewardItemList, boxAni)
  METHODS(SignInWindow, OnReceiveBtnClick)

 protected:
  virtual bool HasRewardForToday() const = 0;
  virtual void ReceiveSignInReward() = 0;
  virtual void LeaveTo(WindowBase& modelShow) = 0;  // a car model has a window of its own
  void UpdateRewardList(const std::vector<SignInRewardConfig>& configList, int alreadyReceivedDay);

 private:
  void OnReceiveBtnClick();
  void ReceiveCarModel();
  Routine PlayEffect();
  Routine OpenBag();

  Ref<SmallRewardItem> todayItem;
  ItemConfig todayReward;
};

}  // namespace Tamber
