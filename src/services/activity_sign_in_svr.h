#pragma once

#include "data/records/feature_total_data.h"
#include "services/sign_in_calendar_svr.h"

namespace Tamber {

// The calendar of a festival. It is open for the days of the festival only, and each festival has its own.
class ActivitySignInSvr : public SignInCalendarSvr<ActivitySignInTotalData> {
 public:
  static constexpr Instance<ActivitySignInSvr> INSTANCE{};
  ActivitySignInSvr() : SignInCalendarSvr(StorageKeyConfig::ACTIVITY_SIGN_IN) {}

  void PostInit() override { CheckRefreshSignInData(); }

  bool CheckActivitySignInOpen() const;
  bool HasRewardForToday() const {
    return CheckActivitySignInOpen() && SignInCalendarSvr::HasRewardForToday();
  }
  std::optional<ItemConfig> ReceiveSignInReward();  // what was given
  bool ResetSignInState();  // for developers: open at any time, and the next day can be taken at once

 private:
  int GetDayNumber() const override;
  ItemConfig GetReward(int dayOffset) const override;
  void CheckRefreshSignInData();

  bool ignoreActivityTime = false;
};

}  // namespace Tamber
