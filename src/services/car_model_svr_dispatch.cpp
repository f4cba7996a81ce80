#include "app/events/showroom_events.h"
#include "data/constants/rocket_scene_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/car_model_config.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "services/easter_egg_svr.h"
#include "services/find_or_make.h"
#include "services/store_scene_earning_svr.h"
#include "services/user_svr.h"

// Where the models stand, and what they do there.
namespace Tamber {

CarModelSvr::DispatchPtr CarModelSvr::GetCarModelDispatchData(int carModelId) {
  return FindOrMake(
      *this, data.carModelDispatchList, &CarModelDispatchData::carModelId, carModelId,
      [](int id) { return CarModelConfigAccessor::INSTANCE->GetCarModelDetailConfigByCarModelId(id); });
}

bool CarModelSvr::CheckCarModelDispatch(int carModelId) {
  return GetCarModelDispatchCarId(carModelId) != CarModelDispatchData::NOT_DISPATCH_CAR_ID;
}

int CarModelSvr::GetCarModelDispatchCarId(int carModelId) {
  const DispatchPtr dispatch = GetCarModelDispatchData(carModelId);
  return dispatch ? dispatch->carId : CarModelDispatchData::NOT_DISPATCH_CAR_ID;
}

int CarModelSvr::GetCarModelDispatchCarPlatformId(int carModelId) {
  const DispatchPtr dispatch = GetCarModelDispatchData(carModelId);
  return dispatch && dispatch->platformId > 0 ? dispatch->platformId
                                              : CarModelDispatchData::INVALID_PLATFORM_ID;
}

CarModelSvr::DispatchPtr CarModelSvr::GetCarModelDispatchDataByCarId(int carId) const {
  const auto* found = FindBy(data.carModelDispatchList, &CarModelDispatchData::carId, carId);
  return found ? *found : nullptr;
}

CarModelSvr::DispatchPtr CarModelSvr::GetCarModelDispatchDataByCarIdAndPlatformId(int carId,
                                                                                  int platformId) const {
  const auto onCar = FindAddCarModelDispatchDataByCarId(carId);
  const auto* found = FindBy(onCar, &CarModelDispatchData::platformId, platformId);
  return found ? *found : nullptr;
}

std::vector<CarModelSvr::DispatchPtr> CarModelSvr::FindAddCarModelDispatchDataByCarId(int carId) const {
  std::vector<DispatchPtr> found;
  std::ranges::copy_if(data.carModelDispatchList, std::back_inserter(found),
                       [&](const DispatchPtr& dispatch) { return dispatch->carId == carId; });
  return found;
}

// ---- Moving ----

namespace {

bool HasPlatforms(int carId) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(carId);
  return car && car->BelongTo(CarTypeEnum::ROCKET);
}

// Who stood there goes where the new one was, if he was anywhere.
void TakePlace(CarModelDispatchData& model, CarModelDispatchData* occupant, int carId, int platformId) {
  if (occupant && !model.IsFree()) {
    occupant->carId = model.carId;
    occupant->platformId =
        model.platformId > 0 ? model.platformId : CarModelDispatchData::INVALID_PLATFORM_ID;
  }
  model.carId = carId;
  model.platformId = platformId;
}

}  // namespace

CarModelSvr::DispatchPtr CarModelSvr::FindOccupant(int carId, int platformId) const {
  return HasPlatforms(carId) ? GetCarModelDispatchDataByCarIdAndPlatformId(carId, platformId)
                             : GetCarModelDispatchDataByCarId(carId);
}

bool CarModelSvr::DispatchCarModel(int carModelId, int carId, int platformId) {
  const DispatchPtr model = GetCarModelDispatchData(carModelId);
  if (!CarConfigAccessor::INSTANCE->GetCarConfig(carId) || !model || !CheckCarModelIsUnlock(carModelId)) {
    return false;
  }
  if (model->carId == carId && (!HasPlatforms(carId) || model->platformId == platformId)) return true;

  const DispatchPtr occupant = FindOccupant(carId, platformId);
  const CarModelDispatchData before = *model;
  TakePlace(*model, occupant.get(), carId, platformId);
  auto& change = CarModelEventHolder::CAR_MODEL_DISPATCH_CHANGE_EVENT;
  change.Invoke(carModelId);
  if (occupant && before.IsFree()) {
    occupant->SetFree();
    occupant->SetInvalidPlatformId();
  }
  if (occupant) change.Invoke(occupant->carModelId);

  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  constexpr auto CLUE = EasterEggClueTypeEnum::DISPATCH_TARGET_CAR_MODEL;
  EasterEggSvr::INSTANCE->AddEasterEggClueProgress(CLUE, carModelId, 1);
  if (occupant) EasterEggSvr::INSTANCE->AddEasterEggClueProgress(CLUE, occupant->carModelId, 1);
  return true;
}

bool CarModelSvr::CallBackCarModel(int carModelId) {
  if (!CheckCarModelIsUnlock(carModelId)) return false;
  if (!CheckCarModelDispatch(carModelId)) return true;
  GetCarModelDispatchData(carModelId)->SetFree();
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  CarModelEventHolder::CAR_MODEL_DISPATCH_CHANGE_EVENT.Invoke(carModelId);
  return true;
}

// Tries it out, and puts both back where they were. What is lost in the last digits of what everything earns is no
// change.
BigNumber CarModelSvr::GetEarningChange(int carModelId, int carId, int platformId) {
  const DispatchPtr model = GetCarModelDispatchData(carModelId), occupant = FindOccupant(carId, platformId);
  if (!model || model == occupant) return 0;
  const auto getEarning = [] {
    return StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerMinuteEarning();
  };
  const BigNumber before = getEarning();
  const CarModelDispatchData modelBefore = *model, occupantBefore = occupant ? *occupant : *model;
  TakePlace(*model, occupant.get(), carId, platformId);
  if (occupant && modelBefore.IsFree()) occupant->SetFree();
  const BigNumber change = getEarning() - before;
  *model = modelBefore;
  if (occupant) *occupant = occupantBefore;
  constexpr double LAST_DIGITS = 1e-12;
  return std::abs(change.value) < std::max(1.0, before.value * LAST_DIGITS) ? 0 : change;
}

// ---- All at once ----

// Each launch brings one more, and so do some eggs, until all are there.
int CarModelSvr::GetOpenPlatformNumber(int rocketId) {
  return std::min(CarSvr::INSTANCE->GetRocketLaunchStage(rocketId) +
                      EasterEggSvr::INSTANCE->GetEasterEggCarModelPlatformNum(),
                  RocketSceneModuleConfig::PLATFORM_NUMBER);
}

std::vector<CarModelSvr::Place> CarModelSvr::GetAllPlaces() {
  std::vector<Place> places;
  const auto& cars = *CarConfigAccessor::INSTANCE;
  for (const auto& car : CarSvr::INSTANCE->GetAllSceneUnlockNormalCar()) {
    places.push_back(
        {.carId = car->dishId, .sellCoin = cars.GetCarConfig(car->dishId)->GetOriginSellCoin(car->level)});
  }
  for (const auto& rocket : CarSvr::INSTANCE->GetAllUnlockRocketData()) {
    const BigNumber sellCoin = cars.GetCarConfig(rocket->dishId)->GetOriginSellCoin(rocket->level);
    for (int platform = 1; platform <= GetOpenPlatformNumber(rocket->dishId); ++platform) {
      places.push_back({rocket->dishId, platform, sellCoin});
    }
  }
  std::ranges::stable_sort(places, std::greater(), &Place::sellCoin);
  return places;
}

std::vector<CarModelSvr::ModelPtr> CarModelSvr::DispatchBestCarModels(const Send& send) {
  std::vector<ModelPtr> models = GetBestCarModelData();
  const std::vector<Place> places = GetAllPlaces();
  models.resize(std::min(models.size(), places.size()));
  for (std::size_t i = 0; i < models.size(); ++i) {
    const auto& [carId, platformId, sellCoin] = places[i];
    send ? send(models[i]->id, carId, platformId)
         : static_cast<void>(DispatchCarModel(models[i]->id, carId, platformId));
  }
  return models;
}

// ---- Groups ----

CarModelSvr::GroupPtr CarModelSvr::GetCarModelGroupData(CarModelGroupIdEnum groupId) {
  return FindOrMake(
      *this, data.carModelGroupList, &CarModelGroupData::groupId, groupId,
      [](CarModelGroupIdEnum id) { return CarModelConfigAccessor::INSTANCE->ExistCarModelGroupId(id); });
}

bool CarModelSvr::IsCarModelGroupActive(CarModelGroupIdEnum carModelGroup) {
  const GroupPtr group = GetCarModelGroupData(carModelGroup);
  return group && group->active;
}

bool CarModelSvr::CheckCarModelGroupCanActive(CarModelGroupIdEnum carModelGroup) {
  const GroupPtr group = GetCarModelGroupData(carModelGroup);
  return group && !group->active &&
         std::ranges::all_of(
             CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfigListByGroupId(carModelGroup),
             [this](const CarModelDetailConfig* model) { return CheckCarModelIsUnlock(model->id); });
}

bool CarModelSvr::CheckCarModelGroupNotice() {
  return std::ranges::any_of(
      CarModelConfigAccessor::INSTANCE->GetAllCarModelGroupList(),
      [this](CarModelGroupIdEnum group) { return CheckCarModelGroupCanActive(group); });
}

bool CarModelSvr::ActiveGroup(CarModelGroupIdEnum groupId) {
  if (!CheckCarModelGroupCanActive(groupId)) return false;
  GetCarModelGroupData(groupId)->active = true;
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  CarModelEventHolder::CAR_MODEL_GROUP_ACTIVE_EVENT.Invoke(groupId);
  return true;
}

// ---- Prices ----

// A saved model that the table no longer knows does nothing.
BigNumber CarModelSvr::GetAddCarPrice(const CarModelDispatchData& dispatch) {
  const auto& tables = *CarModelConfigAccessor::INSTANCE;
  if (!tables.GetCarModelDetailConfigByCarModelId(dispatch.carModelId)) return BigNumber::ZERO;
  const CarModelUpgradeConfig* config =
      tables.GetCarModelUpgradeConfigByLevel(GetCarModelData(dispatch.carModelId)->level);
  return config ? config->addCarPrice : BigNumber::ZERO;
}

int CarModelSvr::GetProfitPercent(const CarModelDispatchData& dispatch) {
  const CarModelDetailConfig* config =
      CarModelConfigAccessor::INSTANCE->GetCarModelDetailConfigByCarModelId(dispatch.carModelId);
  return config ? config->GetProfitPercent(GetCarModelData(dispatch.carModelId)->star) : 0;
}

BigNumber CarModelSvr::GetAddCarPriceByCarId(int carId) {
  const DispatchPtr dispatch = GetCarModelDispatchDataByCarId(carId);
  return dispatch ? GetAddCarPrice(*dispatch) : BigNumber::ZERO;
}

BigNumber CarModelSvr::GetRocketAddCarPriceByRocketId(int rocketId) {
  BigNumber sum;
  for (const DispatchPtr& dispatch : FindAddCarModelDispatchDataByCarId(rocketId)) {
    sum = sum + GetAddCarPrice(*dispatch);
  }
  return sum;
}

int CarModelSvr::GetSceneSumProfitAdditionPercentBySceneId(int sceneId, int disableCarId) {
  int sum = 0;
  for (const BaseCarConfig* car : CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(sceneId)) {
    const DispatchPtr dispatch = GetCarModelDispatchDataByCarId(car->id);
    if (dispatch && car->id != disableCarId) sum += GetProfitPercent(*dispatch);
  }
  return sum;
}

int CarModelSvr::GetRocketSceneSumProfitAdditionPercentByRocketId(int rocketId, int disableCarId,
                                                                  int disablePlatformId) {
  int sum = 0;
  for (const DispatchPtr& dispatch : FindAddCarModelDispatchDataByCarId(rocketId)) {
    const bool isDisabled = rocketId == disableCarId && dispatch->platformId == disablePlatformId;
    if (!isDisabled) sum += GetProfitPercent(*dispatch);
  }
  return sum;
}

int CarModelSvr::GetGroupProfitAdditionPercent() {
  const auto active =
      std::ranges::count_if(CarModelConfigAccessor::INSTANCE->GetAllCarModelGroupList(),
                            [this](CarModelGroupIdEnum group) { return IsCarModelGroupActive(group); });
  return static_cast<int>(active) * CarModelConfigAccessor::INSTANCE->GetCarModelGroupProfitPercent();
}

double CarModelSvr::GetSumProfitAdditionMultipleByCarId(int carId) {
  const DispatchPtr dispatch = GetCarModelDispatchDataByCarId(carId);
  return dispatch ? 1 + GetProfitPercent(*dispatch) / 100.0 : 1;
}

}  // namespace Tamber
