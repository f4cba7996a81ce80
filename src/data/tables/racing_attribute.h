#pragma once

#include "data/lookup.h"
#include "data/records/racing_total_data.h"
#include "data/tables/racing_config.h"

namespace Tamber {

// One of the four attributes of a racing car: where its record keeps it, and where the table says how it
// starts and how far it grows.
struct RacingAttribute {
  RacingAttributeTypeEnum type;
  int RacingCarData::*value;
  int RacingCarConfig::*start;
  int RacingCarConfig::*limit;
};

inline constexpr RacingAttribute RACING_ATTRIBUTES[] = {
    {RacingAttributeTypeEnum::SPEED, &RacingCarData::speed, &RacingCarConfig::speed,
     &RacingCarConfig::speedLimit},
    {RacingAttributeTypeEnum::ACCELERATION, &RacingCarData::acceleration, &RacingCarConfig::acceleration,
     &RacingCarConfig::accelerationLimit},
    {RacingAttributeTypeEnum::WHEEL, &RacingCarData::wheel, &RacingCarConfig::wheel,
     &RacingCarConfig::wheelLimit},
    {RacingAttributeTypeEnum::STRIKE_POWER, &RacingCarData::strikePower, &RacingCarConfig::strikePower,
     &RacingCarConfig::strikePowerLimit},
};

}  // namespace Tamber
