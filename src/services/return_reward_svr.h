#pragma once

#include "data/records/feature_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// A reward for who comes back after days away.
class ReturnRewardSvr : public RecordSvr<ReturnRewardTotalData> {
 public:
  static constexpr Instance<ReturnRewardSvr> INSTANCE{};
  ReturnRewardSvr() : RecordSvr(StorageKeyConfig::RETURN_REWARD) {}

  bool HasReturnReward() { return false; }
  int GetReturnNum() { return 0; }
  std::vector<ItemConfig> GetReturnRewardList() { return {}; }
  bool ReceiveReward() { return false; }
  bool CheckOfflineTimeEnough() { return false; }
  bool HasReceiveNum() { return false; }
};

}  // namespace Tamber::inline Service
