#pragma once

#include "data/records/ad_total_data.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// Counts the advertisements that were watched to the end, and tells everybody who rewards that.
class AdPlatformSvr : public DailyRecordSvr<AdPlatformTotalData> {
 public:
  static constexpr Instance<AdPlatformSvr> INSTANCE{};
  AdPlatformSvr() : DailyRecordSvr(StorageKeyConfig::AD_PLATFORM) {}

  void AddAdCount();
  int GetTodayAdCount() const { return data.adCount; }
  int GetTotalAdCount() const { return data.adTotalCount; }
  const std::string& GetCurLoginId() const { return curLoginId; }  // of this run of the game
  int GetCurLoginAdCount() const { return curLoginAdCount; }
  void CheatAddAdCount(int num) { CountAds(num); }

 private:
  void AfterLoad() override;
  void ResetDailyData() override { data.adCount = 0; }
  void CountAds(int num);

  std::string curLoginId;
  int curLoginAdCount = 0;
};

}  // namespace Tamber
