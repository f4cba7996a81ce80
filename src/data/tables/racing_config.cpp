#include "data/tables/racing_config.h"

#include "data/records/racing_total_data.h"

namespace Tamber::inline Model {

bool RacingCarConfig::CheckUpgradeReachMax(const RacingCarData& data) const {
  return data.speed >= speedLimit && data.acceleration >= accelerationLimit && data.wheel >= wheelLimit &&
         data.strikePower >= strikePowerLimit;
}

}  // namespace Tamber::inline Model
