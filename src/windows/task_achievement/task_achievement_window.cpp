#include "windows/task_achievement/task_achievement_window.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "data/constants/ad_names.h"
#include "services/task_achievement_svr.h"
#include "shell/ad_mgr.h"
#include "shell/window_mgr.h"
#include "windows/sign_in/seven_sign_in_reward_window.h"

namespace Tamber {

void TaskAchievementWindow::AddEvent() {
  using Events = TaskAchievementHolder;
  tabs->onValueChanged.AddListener(this, [this](int) { RefreshRedDot(); });
  for (auto* finish : {&Events::TASK_FINISH, &Events::ACHIEVEMENT_FINISH}) {
    finish->AddListener(this, [this](int) { RefreshRedDot(); });
  }
  Events::TASK_REFRESH.AddListener(this, &TaskAchievementWindow::RefreshRedDot);
  for (auto* received : {&Events::RECEIVED_TASK_REWARD, &Events::RECEIVED_ACHIEVEMENT_REWARD}) {
    received->AddListener(this, [this](int) { hasReceiveReward = true; });
  }
  RefreshRedDot();
  AdMgr::ShowBannerAd(BannerAdControlName::TASK_ACHIEVEMENT);
}

void TaskAchievementWindow::RemoveEvent() { AdMgr::HideBannerAd(BannerAdControlName::TASK_ACHIEVEMENT); }

void TaskAchievementWindow::Remove() {
  WindowBase::Remove();
  if (std::exchange(hasReceiveReward, false)) {
    AdMgr::ShowFullScreenAd(FullScreenAdControlName::CLOSE_TASK_ACHIEVEMENT);
  }
}

void TaskAchievementWindow::RefreshRedDot() {
  const TaskAchievementSvr& svr = *TaskAchievementSvr::INSTANCE;
  const bool showsTasks = tabs->open == 0;
  taskRedDotImage->SetActive(!showsTasks && svr.GetTaskFinishCount() > 0);
  achievementRedDotImage->SetActive(showsTasks && svr.GetAchievementFinishCount() > 0);
}

void TaskAchievementWindow::OnSignInBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickSignInBtn");
  WindowMgr::instance->Show<SevenSignInRewardWindow>(1);
}

}  // namespace Tamber
