#pragma once

#include <string>
#include <vector>

#include "data/enums/application_enums.h"

namespace Tamber {

// A reminder for who isn't playing. Times are hours.
struct PushConfig {
  int id = 0;
  PushTypeEnum type = PushTypeEnum::DAILY_REPEAT;
  std::vector<float> regularDailyPushTimeArr;  // after midnight
  float regularOncePushTime = 0;               // after the first start or the last pause
  std::vector<std::string> pushContentArr;     // one of them
  FIELDS(PushConfig, id, type, regularDailyPushTimeArr, regularOncePushTime, pushContentArr)
};

}  // namespace Tamber
