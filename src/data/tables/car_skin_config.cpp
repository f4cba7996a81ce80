#include "data/tables/car_skin_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::CarSkinConfigAccessor>;

namespace Tamber {

using CarSkinDetailConfig = CarSkinConfig::CarSkinDetailConfig;

void CarSkinConfigAccessor::Init() {
  carSkinConfig = ConfigUtil::LoadJson<CarSkinConfig>(ResConfigPathConfig::CAR_SKIN);
}

std::vector<const CarSkinDetailConfig*> CarSkinConfigAccessor::GetCarSkinConfigListByCarId(int carId) const {
  return FilterBy(GetAllCarSkinConfig(), &CarSkinDetailConfig::carId, carId);
}

const CarSkinDetailConfig* CarSkinConfigAccessor::GetCarSkinConfigById(int id) const {
  return FindBy(GetAllCarSkinConfig(), &CarSkinDetailConfig::id, id);
}

}  // namespace Tamber
