#pragma once

#include <memory>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber {

ENUMERATION(VipTypeEnum, UNSET, PROP_VIP, PERMANENT_VIP = 3)

// One VIP period. Times are milliseconds.
struct VipData {
  bool hadVip = false;
  VipTypeEnum type = VipTypeEnum::UNSET;
  std::int64_t getTimeMs = 0;
  std::int64_t endTimeMs = 0;  // below 0: never
  std::int64_t restTimeMs = 0;
  FIELDS(VipData, hadVip, type, getTimeMs, endTimeMs, restTimeMs)

  std::int64_t validTimeMs() const { return endTimeMs == -1 ? -1 : endTimeMs - getTimeMs; }
  GETTERS(VipData, validTimeMs)
};

struct MallData {
  std::vector<std::shared_ptr<VipData>> vipDataList;
  FIELDS(MallData, vipDataList)
};

}  // namespace Tamber
