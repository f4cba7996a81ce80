#include "windows/sign_in/activity_sign_in_window.h"

#include "app/analysis_mgr.h"
#include "framework/date_util.h"
#include "framework/localization_mgr.h"
#include "services/activity_sign_in_svr.h"

namespace Tamber {

void ActivitySignInWindow::OnStart() {
  const ActivitySignInSvr& calendar = *ActivitySignInSvr::INSTANCE;
  if (!calendar.CheckActivitySignInOpen()) return Close();
  ShowPeriod();
  UpdateRewardList(ActivitySignInConfigAccessor::INSTANCE->GetSignInRewardList(),
                   calendar.GetAlreadyReceivedDay());
  AnalysisMgr::SendUserBehaviorEvent("ShowActivitySignInWindow");
}

void ActivitySignInWindow::ShowPeriod() {
  const auto monthAndDay = [](std::int64_t timeMs) {
    const DateTime date = DateUtil::ConvertIntDateTime(timeMs);
    return fmt::format("{:02}-{:02}", date.month, date.day);
  };
  const ActivitySignInConfigAccessor& table = *ActivitySignInConfigAccessor::INSTANCE;
  const std::int64_t lastMoment = table.GetActivityEndTimestamp() - 1;  // the end itself may be midnight
  activityOpenTipText->SetKeyAsText(
      "*" + LocalizationMgr::INSTANCE->Format("activity_sign_in_open_tip",
                                              monthAndDay(table.GetActivityStartTimestamp()),
                                              monthAndDay(lastMoment)));
}

bool ActivitySignInWindow::HasRewardForToday() const {
  return ActivitySignInSvr::INSTANCE->HasRewardForToday();
}

void ActivitySignInWindow::ReceiveSignInReward() {
  AnalysisMgr::SendUserBehaviorEvent("ClickActivitySignInReceive");
  ActivitySignInSvr::INSTANCE->ReceiveSignInReward();
}

void ActivitySignInWindow::LeaveTo(WindowBase& modelShow) {
  AfterClose(&modelShow, [self = Ref(this)] {
    if (self) self->Close();
  });
}

}  // namespace Tamber
