#include "windows/car_look.h"

#include "data/constants/table_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "services/car_svr.h"

namespace Tamber {

int GetCarLook(int carId) {
  const NormalCarConfig* config = CarConfigAccessor::INSTANCE->GetNormalCarConfigByCarId(carId);
  const auto car = CarSvr::INSTANCE->GetNormalCarDataByCarId(carId);
  return config && car ? TableModuleConfig::GetCarVersionByStageId(config->GetStageId(car->level)) : 1;
}

}  // namespace Tamber
