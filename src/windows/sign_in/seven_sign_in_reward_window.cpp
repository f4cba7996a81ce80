#include "windows/sign_in/seven_sign_in_reward_window.h"

#include "app/analysis_mgr.h"
#include "data/constants/ad_names.h"
#include "services/sign_in_svr.h"
#include "shell/ad_mgr.h"

namespace Tamber {

void SevenSignInRewardWindow::OnStart() {
  const SignInSvr& calendar = *SignInSvr::INSTANCE;
  const int curWeek = calendar.GetSignInWeek();
  weekTitleText->SetNonLocalizationParam({std::to_string(curWeek)});
  std::vector<SignInRewardConfig> week;
  for (const auto* day : SignInConfigAccessor::INSTANCE->GetSignInRewardListByWeek(curWeek)) {
    week.push_back(*day);
  }
  AdMgr::ShowBannerAd(BannerAdControlName::SEVEN_SIGN_IN);
  UpdateRewardList(week, calendar.GetAlreadyReceivedDay());
}

void SevenSignInRewardWindow::RemoveEvent() { AdMgr::HideBannerAd(BannerAdControlName::SEVEN_SIGN_IN); }

bool SevenSignInRewardWindow::HasRewardForToday() const { return SignInSvr::INSTANCE->HasRewardForToday(); }

void SevenSignInRewardWindow::ReceiveSignInReward() {
  AnalysisMgr::SendUserBehaviorEvent("ClickSignInReceive");
  SignInSvr::INSTANCE->ReceiveSignInReward();
}

}  // namespace Tamber
