#pragma once

#include <vector>

#include "framework/window_base.h"
#include "windows/sign_in/sign_in_reward_item.h"

namespace Tamber {

// Lists what was in the bag of the seventh day. It is paid already; new car models introduce themselves when
// the window is gone.
class SignInGetRewardWindow : public WindowBase {
 public:
  Ref<SignInRewardItem> rewardItem;
  COMPONENT(SignInGetRewardWindow, WindowBase, rewardItem)

  void InitBySignReward(const std::vector<ItemConfig>& list) { rewardItem->ShowAll(list); }
  void Close() override;
};

}  // namespace Tamber
