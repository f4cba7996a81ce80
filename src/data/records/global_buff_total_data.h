#pragma once

#include <memory>
#include <vector>

#include "data/enums/economy_enums.h"

namespace Tamber {

// A boost of all showrooms. Times are milliseconds.
struct GlobalBuffData {
  GlobalBuffTypeEnum type = GlobalBuffTypeEnum::NONE;
  std::int64_t startEnableTimeMs = 0;  // of the present run
  std::int64_t restValidTimeMs = 0;
  std::int64_t validTimeMs = 0;  // length of the present run
  int totalEnableNum = 0;
  int todayEnableNum = 0;
  std::int64_t todayFirstMs = 0;  // the day that todayEnableNum counts
  FIELDS(GlobalBuffData, type, startEnableTimeMs, restValidTimeMs, validTimeMs, totalEnableNum,
         todayEnableNum, todayFirstMs)
};

struct GlobalBuffTotalData {
  std::vector<std::shared_ptr<GlobalBuffData>> buffDataList;
  FIELDS(GlobalBuffTotalData, buffDataList)
};

}  // namespace Tamber
