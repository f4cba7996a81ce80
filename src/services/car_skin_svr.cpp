#include "services/car_skin_svr.h"

#include "app/events/showroom_events.h"
#include "data/lookup.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/car_skin_config.h"
#include "engine/types/make_instance.h"
#include "services/find_or_make.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::CarSkinSvr>;

namespace Tamber {

namespace {

constexpr int NO_SKIN = 0;

const CarSkinConfig::CarSkinDetailConfig* ConfigOf(int skinId) {
  return CarSkinConfigAccessor::INSTANCE->GetCarSkinConfigById(skinId);
}

bool Fits(int skinId, int carId) {
  const auto* skin = ConfigOf(skinId);
  return skin && skin->carId == carId;
}

}  // namespace

// The tables may have changed since the game was saved.
void CarSkinSvr::PostInit() {
  for (const auto& car : data.carSkinUseDataList) {
    if (car->carSkinId == NO_SKIN || Fits(car->carSkinId, car->carId)) continue;
    car->carSkinId = NO_SKIN;
    MarkSave();
  }
}

std::shared_ptr<CarSkinData> CarSkinSvr::GetCarSkinData(int id) {
  return FindOrMake(*this, data.carSkinDataList, &CarSkinData::id, id, ConfigOf);
}

std::shared_ptr<CarSkinUseData> CarSkinSvr::GetCarSkinUseData(int carId) {
  return FindOrMake(*this, data.carSkinUseDataList, &CarSkinUseData::carId, carId,
                    [](int id) { return CarConfigAccessor::INSTANCE->GetCarConfig(id); });
}

bool CarSkinSvr::UnlockCarSkin(int id) {
  if (!ConfigOf(id) || CheckCarSkinUnlock(id)) return false;
  GetCarSkinData(id)->unlock = true;
  MarkSave();
  CarSkinEventHolder::ON_UNLOCK_CAR_SKIN.Invoke(id);
  return true;
}

bool CarSkinSvr::UseCarSkin(int carId, int carSkinId) {
  const auto car = GetCarSkinUseData(carId);
  if (!car || !Fits(carSkinId, carId) || !CheckCarSkinUnlock(carSkinId)) return false;
  Wear(*car, carSkinId);
  return true;
}

bool CarSkinSvr::CancelCarSkinUse(int carId) {
  const auto car = GetCarSkinUseData(carId);
  if (car) Wear(*car, NO_SKIN);
  return car != nullptr;
}

void CarSkinSvr::Wear(CarSkinUseData& car, int carSkinId) {
  if (car.carSkinId == carSkinId) return;
  car.carSkinId = carSkinId;
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  CarSkinEventHolder::ON_CAR_SKIN_CHANGE.Invoke(car.carId, carSkinId);
}

bool CarSkinSvr::CheckCarSkinUnlock(int id) { return ConfigOf(id) && GetCarSkinData(id)->unlock; }

bool CarSkinSvr::CheckCarSkinUsed(int carSkinId) const {
  return FindBy(data.carSkinUseDataList, &CarSkinUseData::carSkinId, carSkinId) != nullptr;
}

int CarSkinSvr::GetCarUseSkinId(int carId) {
  const auto car = GetCarSkinUseData(carId);
  return car ? car->carSkinId : -1;
}

std::string CarSkinSvr::GetCarArmatureName(int carId) {
  const auto* skin = ConfigOf(GetCarUseSkinId(carId));
  return skin ? fmt::format("{}_{}", carId, skin->iconId) : std::to_string(carId);
}

int CarSkinSvr::GetSceneSumProfitAdditionPercentBySceneId(int sceneId) {
  int sum = 0;
  for (const BaseCarConfig* car : CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(sceneId)) {
    if (const auto* skin = ConfigOf(GetCarUseSkinId(car->id))) sum += skin->profitPercent;
  }
  return sum;
}

}  // namespace Tamber
