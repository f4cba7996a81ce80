#pragma once

#include "data/records/global_buff_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Boosts of all showrooms at once. They run down on the wall clock, also while the game is closed.
class GlobalBuffSvr : public RecordSvr<GlobalBuffTotalData> {
 public:
  static constexpr Instance<GlobalBuffSvr> INSTANCE{};
  GlobalBuffSvr() : RecordSvr(StorageKeyConfig::GLOBAL_BUFF) {}

  void PostInit() override;
  void OnEachRefresh(int ms);

  bool EnableBuff(GlobalBuffTypeEnum type, std::int64_t validTimeMs);  // lengthens it when it is on
  bool CheckBuffEnable(GlobalBuffTypeEnum type) { return GetBuffRestTimeMs(type) > 0; }
  std::int64_t GetBuffRestTimeMs(GlobalBuffTypeEnum type) { return GetBuffData(type).restValidTimeMs; }
  bool IsFirstEnable(GlobalBuffTypeEnum type) { return GetBuffData(type).totalEnableNum == 0; }
  bool IsTodayFirstEnable(GlobalBuffTypeEnum type) { return GetBuffData(type).todayEnableNum == 0; }

 private:
  static constexpr int SAVE_INTERVAL_MS = 60000;

  void AfterLoad() override;
  GlobalBuffData& GetBuffData(GlobalBuffTypeEnum type);
  void CheckToday();

  std::int64_t saveIntervalMs = 0;  // since the rest times were last marked
};

}  // namespace Tamber
