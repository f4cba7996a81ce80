#pragma once

#include <optional>

#include "data/records/feature_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// A reward for each day on which the player comes.
class SignInSvr : public RecordSvr<SignInTotalData> {
 public:
  static constexpr Instance<SignInSvr> INSTANCE{};
  SignInSvr() : RecordSvr(StorageKeyConfig::SIGN_IN) {}

  bool AlreadyReceivedAllReward() { return false; }
  bool IsReceivedTodayReward() { return false; }
  int GetAlreadyReceivedDay() { return 0; }
  int GetAlreadyReceivedDayInWeek() { return 0; }
  int GetSignInWeek() { return 0; }
  std::optional<ItemConfig> ReceiveSignInReward() { return {}; }
  bool ResetSignInState() { return false; }
};

}  // namespace Tamber::inline Service
