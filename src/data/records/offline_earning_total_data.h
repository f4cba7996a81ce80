#pragma once

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber::inline Model {

struct OfflineEarningTotalData {
  int offlineMaxEffectTimeLevel = 0;  // of the longest absence that earns
  int updateTimeCheatNum = 0;         // how often the clock was found set back
  FIELDS(OfflineEarningTotalData, offlineMaxEffectTimeLevel, updateTimeCheatNum)
};

}  // namespace Tamber::inline Model
