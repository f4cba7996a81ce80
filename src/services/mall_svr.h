#pragma once

#include "data/records/mall_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The player's VIP time.
class MallSvr : public RecordSvr<MallData> {
 public:
  static constexpr Instance<MallSvr> INSTANCE{};
  MallSvr() : RecordSvr(StorageKeyConfig::MALL) {}

  bool BuyLimitedTimeVip(std::int64_t /*validTimeMs*/) { return true; }
  bool CheckHadAnyVip() { return false; }
};

}  // namespace Tamber::inline Service
