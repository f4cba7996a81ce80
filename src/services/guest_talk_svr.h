#pragma once

#include "data/records/feature_total_data.h"
#include "data/tables/guest_talk_config.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// What a talk with a guest brings.
class GuestTalkSvr : public RecordSvr<GuestTalkTotalData> {
 public:
  static constexpr Instance<GuestTalkSvr> INSTANCE{};
  GuestTalkSvr() : RecordSvr(StorageKeyConfig::GUEST_TALK) {}

  GuestTalkResultData Discount() { return {}; }
  GuestTalkResultData Chat(int /*dishId*/) { return {}; }
  GuestTalkResultData GetAdReward(int /*dishId*/) { return {}; }
  int GetAdRewardMultiple() { return 0; }
};

}  // namespace Tamber::inline Service
