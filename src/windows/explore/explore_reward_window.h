#pragma once

#include "kit/reward_ad_button.h"
#include "windows/reward/reward_show_window.h"

namespace Tamber {

// The end of an exploration that was left in time. What was won is the player's as soon as the window opens,
// and an advertisement gives it to him once more.
class ExploreRewardWindow : public RewardShowWindow {
 public:
  Ref<Object> getButton;
  Ref<RewardAdButton> adButton;
  COMPONENT(ExploreRewardWindow, RewardShowWindow, getButton, adButton)
  METHODS(ExploreRewardWindow, GetBtnClick, DoubleReward)

  void Init(const std::vector<ItemConfig>& rewardList);
  void GetBtnClick();

  void Remove() override;

 protected:
  void OnShown() override;
  void TakePlainly() override { GetBtnClick(); }

 private:
  void DoubleReward();
  void Leave();
};

}  // namespace Tamber
