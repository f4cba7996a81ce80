#pragma once

#include "data/records/feature_total_data.h"
#include "services/sign_in_calendar_svr.h"

namespace Tamber {

// The everyday calendar, shown week by week.
class SignInSvr : public SignInCalendarSvr<SignInTotalData> {
 public:
  static constexpr Instance<SignInSvr> INSTANCE{};
  static constexpr int DAYS_OF_WEEK = 7;
  SignInSvr() : SignInCalendarSvr(StorageKeyConfig::SIGN_IN) {}

  int GetAlreadyReceivedDayInWeek() const { return GetAlreadyReceivedDay() % DAYS_OF_WEEK; }
  int GetSignInWeek() const;  // from 1; the last one stays
  std::optional<ItemConfig> ReceiveSignInReward() { return ReceiveNextReward(); }  // what was given
  bool ResetSignInState();  // for developers: the next day can be taken at once

 private:
  int GetDayNumber() const override;
  ItemConfig GetReward(int dayOffset) const override;
};

}  // namespace Tamber
