#pragma once

#include "data/records/feature_total_data.h"
#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Bags of money, a few each day.
class LuckyBagSvr : public RecordSvr<LuckyBagData> {
 public:
  static constexpr Instance<LuckyBagSvr> INSTANCE{};
  LuckyBagSvr() : RecordSvr(StorageKeyConfig::LUCKY_BAG) {}

  bool ReachReceiveLimitNumber() { return false; }
  bool DuringReceiveCooling() { return false; }
  std::int64_t GetRefreshTimeCountDown() { return 0; }
  BigNumber GetLuckyBagCoinNumber() { return 0; }
  bool ReceiveCoin() { return false; }
  bool ReceiveDiamond() { return false; }
  void OnEachRefresh(int /*ms*/) {}
  void EnableAutoShowLuckyBagWindow() {}
  void DisableAutoShowLuckyBagWindow() {}
  bool CheckShouldAutoShowLuckyBagWindow() { return false; }
};

}  // namespace Tamber::inline Service
