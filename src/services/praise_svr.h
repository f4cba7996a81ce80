#pragma once

#include <optional>

#include "data/records/hot_sell_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"
#include "services/car_model_svr.h"

namespace Tamber {

// The praise that the player collects, and the boxes of rewards that it fills.
class PraiseSvr : public RecordSvr<PraiseData> {
 public:
  static constexpr Instance<PraiseSvr> INSTANCE{};
  PraiseSvr() : RecordSvr(StorageKeyConfig::PRAISE) {}

  void PostInit() override;

  bool IncreaseProgress(int cnt);  // false once the day's boxes are opened
  bool CheckBoxCountMax() const;
  bool createPraiseEnable() const { return !CheckBoxCountMax(); }

  bool CheckCanOpenBox() const { return data.GetPer() >= 1 && !CheckBoxCountMax(); }
  bool TryOpenPraiseBox();
  std::vector<ItemConfig> GetBoxReward();  // draws what is in the box just opened; the caller grants it
  int GetTodayOpenCount() const { return data.todayOpenBoxCnt; }
  void ResetDayOpenBoxCnt();

  // The view that shows the praise calls the first two on each tick, and shows praise once nothing is left.
  // After each collected one it calls the third.
  void RefreshCreateIntervalRange();
  int RefreshPraiseCreateInterval(int ms);  // milliseconds left
  void RefreshCreateInterval();

  void ResetOpenBoxNum();  // two cheats
  void FillPraiseNum();

 private:
  void CreateData() override;
  void AfterLoad() override;
  void CheckToday();
  void SetPraise(int praise);
  std::optional<ItemConfig> DrawReward(const CarModelSvr::Pool& pool) const;
  std::vector<int> GetRewardWeights(const CarModelSvr::Pool& pool) const;
};

}  // namespace Tamber
