#include "services/racing_car_part_svr.h"

#include "data/lookup.h"
#include "data/tables/racing_car_config_accessor.h"

namespace Tamber {

void RacingCarPartSvr::AfterLoad() {
  for (const RacingCarPartConfig& config : RacingCarConfigAccessor::INSTANCE->GetAllRacingCarPartConfig()) {
    if (FindBy(data, &RacingCarPartData::id, config.id)) continue;
    data.push_back(std::make_shared<RacingCarPartData>(RacingCarPartData{.id = config.id}));
    MarkSave();
  }
}

bool RacingCarPartSvr::AddCarPart(int id, int num) {
  const auto* part = FindBy(data, &RacingCarPartData::id, static_cast<RacingCarPartIdEnum>(id));
  if (num <= 0) {
    LogError("invalid num:{0}", num);
  } else if (!part) {
    LogError("can't find data for id:{0}", id);
  } else {
    (*part)->num += num;
    MarkSave();
    return true;
  }
  return false;
}

}  // namespace Tamber
