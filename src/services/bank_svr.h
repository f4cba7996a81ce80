#pragma once

#include "data/records/feature_total_data.h"
#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Coins for diamonds, and diamonds for advertisements.
class BankSvr : public RecordSvr<BankTotalData> {
 public:
  static constexpr Instance<BankSvr> INSTANCE{};
  BankSvr() : RecordSvr(StorageKeyConfig::BANK) {}

  void AddWatchAdCount() {}
  int GetResWatchAdCount() { return 0; }
  bool CheckAdCountCanBuyDiamond() { return false; }
  bool CheckBankNotice() { return false; }
  bool AdCountBuyDiamond() { return false; }
  BigNumber ExchangeCoin(int /*id*/) { return 0; }
  int GetDailySceneProfitEarningBuyCount() { return 0; }
  int GetDailyModelBuyCount() { return 0; }
  bool CheckDailySceneProfitEarningHasReachBuyCountLimit() { return false; }
  bool CheckDailyModelHasReachBuyCountLimit() { return false; }
  bool BuyDailySceneProfitEarning(BigNumber& /*earningNum*/) { return false; }
  void AddBuyModelCount() {}
  void ResetDailySceneProfitEarningBuyCount() {}
};

}  // namespace Tamber::inline Service
