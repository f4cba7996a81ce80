#pragma once

#include "data/records/offline_earning_total_data.h"
#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber {

class AbstractOfflineEarningComputeSvr;

// Pays for absences, and sells longer ones.
class OfflineEarningSvr : public RecordSvr<OfflineEarningTotalData> {
 public:
  static constexpr Instance<OfflineEarningSvr> INSTANCE{};
  OfflineEarningSvr() : RecordSvr(StorageKeyConfig::OFFLINE_EARNING) {}

  int GetOfflineMaxEffectTimeLevel() const { return data.offlineMaxEffectTimeLevel; }
  bool CheckOfflineMaxEffectTimeReachMaxLevel() const;
  bool UpgradeOfflineMaxEffectTimeLevel();

  void AcceptOfflineEarning(AbstractOfflineEarningComputeSvr* computeSvr, BigNumber offlineEarning);
  void AcceptMultipleOfflineEarning(AbstractOfflineEarningComputeSvr* computeSvr, BigNumber offlineEarning,
                                    int multiple);
  // Adds to what waits for the player. An absence that earned nothing changes nothing.
  void AddUntaken(const OfflineEarningData& absence);
  void ForgetUntaken();
  // Pays a player who closes the game without an answer to the offer.
  void AcceptAllOfflineEarning();

  // How often the clock was found set back. From some times on long absences no longer count.
  int GetUpdateTimeCheatNum() const { return data.updateTimeCheatNum; }
  void IncreaseUpdateTimeCheatNum();

 private:
  void AfterLoad() override;
};

}  // namespace Tamber
