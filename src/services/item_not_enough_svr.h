#pragma once

#include "data/records/feature_total_data.h"
#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Helps out a player who is a little short of coins.
class ItemNotEnoughSvr : public RecordSvr<ItemNotEnoughTotalData> {
 public:
  static constexpr Instance<ItemNotEnoughSvr> INSTANCE{};
  ItemNotEnoughSvr() : RecordSvr(StorageKeyConfig::ITEM_NOT_ENOUGH) {}

  bool CheckNeedCoinNotTooMuch(BigNumber /*totalNeedCoin*/) { return false; }
  BigNumber GetCanReceiveCoin() { return 0; }
  void ReceiveCoin() {}
  int GetRewardCoinEarningPerSecond() { return 0; }
};

}  // namespace Tamber::inline Service
