/*
 * Feeds the shared calendar with the length and rewards of the sign-in table, and works out the
 * week to show.
 */
#include "services/sign_in_svr.h"

#include "data/constants/application_module_config.h"
#include "data/tables/daily_reward_config.h"
#include "engine/types/make_instance.h"

template class engine::Instance<Tamber::SignInSvr>;

namespace Tamber {

int SignInSvr::GetDayNumber() const {
  return static_cast<int>(SignInConfigAccessor::INSTANCE->GetSignInRewardList().size());
}

ItemConfig SignInSvr::GetReward(int dayOffset) const {
  return SignInConfigAccessor::INSTANCE->GetSignInRewardByDayOffset(dayOffset)->reward;
}

int SignInSvr::GetSignInWeek() const {
  // With 14 days, 3 received give week 1 and 7 give week 2; all 14 give 14 / 7 = 2, without the
  // added 1 that would open a third.
  return GetAlreadyReceivedDay() / DAYS_OF_WEEK + (AlreadyReceivedAllReward() ? 0 : 1);
}

bool SignInSvr::ResetSignInState() {
  if (!ApplicationModuleConfig::IsForDevelopers()) return false;
  ForgetToday();
  return true;
}

}  // namespace Tamber
