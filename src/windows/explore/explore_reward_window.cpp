#include "windows/explore/explore_reward_window.h"

#include "data/constants/ad_names.h"
#include "kit/show_later.h"
#include "services/explore_svr.h"
#include "shell/ad_mgr.h"
#include "windows/car_model/car_model_window_queue_mgr.h"

namespace Tamber {

// The tiles of car models tell what the reward changes, so they must be there before it is paid.
void ExploreRewardWindow::Init(const std::vector<ItemConfig>& rewardList) {
  StartShow(rewardList);
  ExploreSvr::INSTANCE->FinishExplore();
  AdMgr::ShowBannerAd(BannerAdControlName::EXPLORE_REWARD);
}

void ExploreRewardWindow::OnShown() {
  adButton->GetObject().SetActive(true);
  ShowLater(*this, *getButton);
}

void ExploreRewardWindow::GetBtnClick() {
  if (CanChoose()) Leave();
}

void ExploreRewardWindow::DoubleReward() {
  if (!CanChoose()) return;
  ExploreSvr::INSTANCE->DoubleReward();
  Leave();
}

void ExploreRewardWindow::Leave() {
  CarModelWindowQueueMgr::ResetCarModel();
  AdMgr::HideBannerAd(BannerAdControlName::EXPLORE_REWARD);
  Close();
}

void ExploreRewardWindow::Remove() {
  RewardShowWindow::Remove();
  AdMgr::ShowFullScreenAd(FullScreenAdControlName::CLOSE_EXPLORE_REWARD);
}

}  // namespace Tamber
