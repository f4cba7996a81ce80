#pragma once

#include "data/records/feature_total_data.h"
#include "data/tables/guest_talk_config.h"
#include "services/abstract_svr.h"

namespace Tamber {

// What a talk with a guest brings: a star, some praise or coins, which are granted at once.
class GuestTalkSvr : public RecordSvr<GuestTalkTotalData> {
 public:
  static constexpr Instance<GuestTalkSvr> INSTANCE{};
  GuestTalkSvr() : RecordSvr(StorageKeyConfig::GUEST_TALK) {}

  GuestTalkResultData Discount();
  GuestTalkResultData Chat(int dishId);         // about that car
  GuestTalkResultData GetAdReward(int dishId);  // grows with the talks since the last one
  int GetAdRewardMultiple() const;
};

}  // namespace Tamber
