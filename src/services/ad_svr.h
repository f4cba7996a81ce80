#pragma once

#include "data/records/ad_total_data.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// The statistics of rewarded advertisements: asked for, begun, watched to the end.
class AdSvr : public DailyRecordSvr<AdTotalData> {
 public:
  static constexpr Instance<AdSvr> INSTANCE{};
  AdSvr() : DailyRecordSvr(StorageKeyConfig::AD) {}

  void ClickAd();
  void ShowAd();
  void PlayAdSuccess();

 private:
  void AfterLoad() override;
  void ResetDailyData() override;
};

}  // namespace Tamber
