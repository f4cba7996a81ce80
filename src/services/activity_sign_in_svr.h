#pragma once

#include <optional>

#include "data/records/feature_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The sign-in calendar of a festival.
class ActivitySignInSvr : public RecordSvr<ActivitySignInTotalData> {
 public:
  static constexpr Instance<ActivitySignInSvr> INSTANCE{};
  ActivitySignInSvr() : RecordSvr(StorageKeyConfig::ACTIVITY_SIGN_IN) {}

  bool CheckActivitySignInOpen() { return false; }
  bool AlreadyReceivedAllReward() { return false; }
  bool IsReceivedTodayReward() { return false; }
  int GetAlreadyReceivedDay() { return 0; }
  std::optional<ItemConfig> ReceiveSignInReward() { return {}; }
  bool ResetSignInState() { return false; }
};

}  // namespace Tamber::inline Service
