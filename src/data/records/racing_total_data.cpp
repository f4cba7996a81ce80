#include "data/records/racing_total_data.h"

#include "data/tables/racing_car_config_accessor.h"
#include "framework/json_util.h"

namespace Tamber {

double RacingCarData::GetAttributeAdditionMultiple() const {
  return 1 + RacingCarConfigAccessor::MAX_RACING_CAR_ATTRIBUTE_ADDITION_PERCENT / 100.0;
}

std::string RacingCarData::ToString() const { return JsonUtil::ToString(*this); }

}  // namespace Tamber
