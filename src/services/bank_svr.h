#pragma once

#include "data/records/feature_total_data.h"
#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Sells coins for diamonds, and diamonds for watched advertisements.
class BankSvr : public RecordSvr<BankTotalData> {
 public:
  static constexpr Instance<BankSvr> INSTANCE{};
  BankSvr() : RecordSvr(StorageKeyConfig::BANK) {}

  // Counts watched advertisements until they are exchanged for diamonds.
  void AddWatchAdCount();
  int GetResWatchAdCount() const { return data.resWatchAdCount; }
  bool CheckAdCountCanBuyDiamond() const;
  bool CheckBankNotice() const { return CheckAdCountCanBuyDiamond(); }
  bool AdCountBuyDiamond();

  BigNumber GetEarning(std::int64_t seconds) const;  // of all showrooms, at today's pace

  // Sell what the showrooms earn in some time, and answer the coins. A player who can't buy gets 0 and pays
  // nothing.
  BigNumber ExchangeCoin(int id);
  bool BuyDailySceneProfitEarning(BigNumber& earningNum);

  // Purchases made today.
  int GetDailySceneProfitEarningBuyCount();
  int GetDailyModelBuyCount();
  bool CheckDailySceneProfitEarningHasReachBuyCountLimit();
  bool CheckDailyModelHasReachBuyCountLimit();
  void AddBuyModelCount();                      // by who sells the car model
  void ResetDailySceneProfitEarningBuyCount();  // for developers: as if a day had passed

 private:
  void AfterLoad() override;
  void CheckNewDay();
  BigNumber SellEarning(std::int64_t seconds, int costDiamond);
};

}  // namespace Tamber
