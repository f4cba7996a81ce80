#pragma once

#include "data/records/after_sell_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The lanes where sold cars are washed and repaired.
class AfterSellSvr : public RecordSvr<AfterSellTotalData> {
 public:
  static constexpr Instance<AfterSellSvr> INSTANCE{};
  AfterSellSvr() : RecordSvr(StorageKeyConfig::AFTER_SELL) {}

  void OnEachRefresh(int /*ms*/) {}
};

}  // namespace Tamber
