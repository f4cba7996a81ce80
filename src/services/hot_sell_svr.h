#pragma once

#include "data/records/hot_sell_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Stars that fill up to a fever, in which the showrooms sell faster.
class HotSellSvr : public RecordSvr<HotSellData> {
 public:
  static constexpr Instance<HotSellSvr> INSTANCE{};
  HotSellSvr() : RecordSvr(StorageKeyConfig::HOT_SELL) {}

  bool hotSelling = false;  // a fever is on
  bool IncreaseProgress(int /*cnt*/) { return true; }
  bool DecreaseProgress(int /*cnt*/) { return true; }
  bool CanDoHotSell() { return false; }
  bool createStarEnable() { return !CanDoHotSell(); }
  bool HotSellStart() { return false; }
  void HotSellEnd() {}
  bool IsFirstTimeHotSell() { return data.hotSellId == 1; }
  int GetCurrentDurationTimeLevel() { return 0; }
  float GetCurrentDurationTime() { return 0; }
  float GetNextLevelDurationTime() { return 0; }
  bool ReachMaxCurrentDurationTimeLevel() { return false; }
  bool UpgradeDurationTimeLevel() { return false; }
  void RefreshCreateIntervalRange() {}
  int RefreshStarCreateInterval(int /*ms*/) { return 0; }
  void RefreshCreateInterval() {}
  void CheatSetStarFull() {}
};

}  // namespace Tamber::inline Service
