#pragma once

#include "data/records/hot_sell_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Praise that fills boxes with rewards.
class PraiseSvr : public RecordSvr<PraiseData> {
 public:
  static constexpr Instance<PraiseSvr> INSTANCE{};
  PraiseSvr() : RecordSvr(StorageKeyConfig::PRAISE) {}

  bool IncreaseProgress(int /*cnt*/) { return false; }
  bool CheckBoxCountMax() { return false; }
  bool createPraiseEnable() { return !CheckBoxCountMax(); }
  bool CheckCanOpenBox() { return false; }
  bool TryOpenPraiseBox() { return false; }
  std::vector<ItemConfig> GetBoxReward() { return {}; }
  int GetTodayOpenCount() { return data.todayOpenBoxCnt; }
  void ResetDayOpenBoxCnt() {}
  void RefreshCreateIntervalRange() {}
  int RefreshPraiseCreateInterval(int /*ms*/) { return 0; }
  void RefreshCreateInterval() {}
};

}  // namespace Tamber::inline Service
