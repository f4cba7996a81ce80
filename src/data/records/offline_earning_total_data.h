#pragma once

#include "engine/types/fields.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace Tamber {

// What absences earned, and how long they were in milliseconds.
struct OfflineEarningData {
  std::int64_t totalOfflineTimeMs = 0;
  std::int64_t effectOfflineTimeMs = 0;  // as much of it as counts
  BigNumber offlineEarning;
  FIELDS(OfflineEarningData, totalOfflineTimeMs, effectOfflineTimeMs, offlineEarning)
};

struct OfflineEarningTotalData {
  int offlineMaxEffectTimeLevel = 0;  // of the longest absence that earns
  int updateTimeCheatNum = 0;         // how often the clock was found set back
  OfflineEarningData untaken{};
  FIELDS(OfflineEarningTotalData, offlineMaxEffectTimeLevel, updateTimeCheatNum, untaken)
};

}  // namespace Tamber
