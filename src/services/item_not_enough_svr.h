#pragma once

#include "data/records/feature_total_data.h"
#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Helps out a player who is a little short of coins with some minutes of earning.
class ItemNotEnoughSvr : public RecordSvr<ItemNotEnoughTotalData> {
 public:
  static constexpr Instance<ItemNotEnoughSvr> INSTANCE{};
  ItemNotEnoughSvr() : RecordSvr(StorageKeyConfig::ITEM_NOT_ENOUGH) {}

  void PostInit() override;

  bool CheckNeedCoinNotTooMuch(BigNumber totalNeedCoin) const;  // the help would do for that price
  BigNumber GetCanReceiveCoin() const;
  void ReceiveCoin();                         // whoever calls it has checked that the player earned it
  int GetRewardCoinEarningPerSecond() const;  // seconds of earning, fewer after many on one day

 private:
  void AfterLoad() override;
  void CheckNewDay();
};

}  // namespace Tamber
