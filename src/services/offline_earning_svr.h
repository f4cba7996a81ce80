#pragma once

#include "data/records/offline_earning_total_data.h"
#include "services/offline_earning_compute_svr.h"

namespace Tamber::inline Service {

// Pays for absences, and sells longer ones.
class OfflineEarningSvr : public RecordSvr<OfflineEarningTotalData> {
 public:
  static constexpr Instance<OfflineEarningSvr> INSTANCE{};
  OfflineEarningSvr() : RecordSvr(StorageKeyConfig::OFFLINE_EARNING) {}

  int GetOfflineMaxEffectTimeLevel() { return data.offlineMaxEffectTimeLevel; }
  bool CheckOfflineMaxEffectTimeReachMaxLevel() { return false; }
  bool UpgradeOfflineMaxEffectTimeLevel() { return false; }
  void AcceptOfflineEarning(AbstractOfflineEarningComputeSvr* /*computeSvr*/, BigNumber /*offlineEarning*/) {}
  void AcceptMultipleOfflineEarning(AbstractOfflineEarningComputeSvr* /*computeSvr*/,
                                    BigNumber /*offlineEarning*/, int /*multiple*/) {}
  void IncreaseUpdateTimeCheatNum() {}
};

}  // namespace Tamber::inline Service
