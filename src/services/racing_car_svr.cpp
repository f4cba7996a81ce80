#include "services/racing_car_svr.h"

#include "data/lookup.h"
#include "data/tables/racing_car_config_accessor.h"

namespace Tamber {

void RacingCarSvr::AfterLoad() {
  for (const RacingCarConfig& config : RacingCarConfigAccessor::INSTANCE->GetAllRacingCarConfig()) {
    if (FindBy(data, &RacingCarData::id, config.id)) continue;
    RacingCarData& car = *data.emplace_back(std::make_shared<RacingCarData>());
    car.id = config.id;
    car.speed = config.speed;
    car.acceleration = config.acceleration;
    car.wheel = config.wheel;
    car.strikePower = config.strikePower;
    MarkSave();
  }
}

}  // namespace Tamber
