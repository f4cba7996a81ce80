#pragma once

#include "data/records/hot_sell_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The stars that the player collects, and the fevers that they start, in which the showrooms sell faster.
class HotSellSvr : public RecordSvr<HotSellData> {
 public:
  static constexpr Instance<HotSellSvr> INSTANCE{};
  HotSellSvr() : RecordSvr(StorageKeyConfig::HOT_SELL) {}

  void PostInit() override;

  bool IncreaseProgress(int cnt);  // stars; always true, as is the next
  bool DecreaseProgress(int cnt);
  bool CanDoHotSell() const { return !hotSelling && data.GetPer() >= 1; }
  bool createStarEnable() const { return !CanDoHotSell(); }
  float GetHotSellProgress() const { return data.GetPer(); }

  bool hotSelling = false;  // a fever is on; changed by nobody else
  // Takes the stars, and counts at once: whoever closes the game in a fever has had it.
  bool HotSellStart();
  void HotSellEnd() { hotSelling = false; }
  bool IsFirstTimeHotSell() const { return data.hotSellId == 1; }

  // Diamonds make the fevers longer. Times are seconds.
  int GetCurrentDurationTimeLevel() const { return data.hotSellDurationTimeLevel; }
  float GetCurrentDurationTime() const;
  float GetNextLevelDurationTime() const;
  bool ReachMaxCurrentDurationTimeLevel() const;
  bool UpgradeDurationTimeLevel();

  // The view that shows the stars calls the first two on each tick, and shows a star once nothing is left.
  // After each collected star it calls the third.
  void RefreshCreateIntervalRange();
  int RefreshStarCreateInterval(int ms);  // milliseconds left
  void RefreshCreateInterval();

  void CheatSetStarFull();

 private:
  void CreateData() override;
  void AfterLoad() override;
  void CheckToday();
  void SetStar(int star);
};

}  // namespace Tamber
