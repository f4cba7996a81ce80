#pragma once

#include "data/records/feature_total_data.h"
#include "framework/big_number.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// A bag of coins or diamonds for watching an advertisement: a few each day, with a pause between them.
class LuckyBagSvr : public DailyRecordSvr<LuckyBagData> {
 public:
  static constexpr Instance<LuckyBagSvr> INSTANCE{};
  LuckyBagSvr() : DailyRecordSvr(StorageKeyConfig::LUCKY_BAG) {}

  void PostInit() override;
  void OnEachRefresh(int ms);

  bool ReachReceiveLimitNumber() const;  // no more advertisements for bags today
  bool DuringReceiveCooling() const { return receiveTimeCountDown > 0; }
  std::int64_t GetRefreshTimeCountDown() const { return receiveTimeCountDown; }  // milliseconds

  BigNumber GetLuckyBagCoinNumber();  // the coins that ReceiveCoin will pay; ask before
  bool ReceiveCoin();
  bool ReceiveDiamond();

  // Whether the window may open by itself.
  void EnableAutoShowLuckyBagWindow() { shouldAutoShowLuckyBagWindow = true; }
  void DisableAutoShowLuckyBagWindow() { shouldAutoShowLuckyBagWindow = false; }
  bool CheckShouldAutoShowLuckyBagWindow() const;

 private:
  void AfterLoad() override;
  void ResetDailyData() override;
  bool CanReceive() const;
  void CountBag();

  BigNumber luckyBagCoinNumber;
  std::int64_t receiveTimeCountDown = 0;
  bool shouldAutoShowLuckyBagWindow = true;
};

}  // namespace Tamber
