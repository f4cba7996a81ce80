#pragma once

#include "data/records/car_model_total_data.h"
#include "data/records/item_config.h"
#include "engine/types/ordered_map.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The car models: collecting them, placing them and drawing new ones.
class CarModelSvr : public RecordSvr<CarModelTotalData> {
 public:
  static constexpr Instance<CarModelSvr> INSTANCE{};
  CarModelSvr() : RecordSvr(StorageKeyConfig::CAR_MODEL) {}

  using ModelPtr = std::shared_ptr<CarModelData>;
  using DispatchPtr = std::shared_ptr<CarModelDispatchData>;
  using Pool = OrderedMap<CarModelGroupIdEnum, OrderedMap<int, int>>;    // copies still needed, by model
  using StarGroups = OrderedMap<int, std::vector<CarModelGroupIdEnum>>;  // by average star

  bool AddCarModelNumber(int /*carModelId*/, int /*number*/, bool /*invokeEvent*/) { return false; }
  int UpgradeCarModelLevel(int /*carModelId*/, bool /*reduce*/) { return 0; }
  std::vector<int> GetNewUnlockCarModelIdListAndReset(bool /*reset*/) { return {}; }
  OrderedMap<int, int> GetNewUpgradeStarCarModelIdDictAndReset(bool /*reset*/) { return {}; }
  ModelPtr GetCarModelData(int /*carModelId*/) { return {}; }
  bool CheckCarModelIsUnlock(int /*carModelId*/) { return false; }
  bool CanUnlockCarModel(int /*carModelId*/) { return false; }
  bool CanUpgradeStarCarModel(int /*carModelId*/) { return false; }
  bool ReachCarModelMaxLevel(int /*carModelId*/) { return false; }
  bool ReachCarModelLevelUserLevel(int /*carModelId*/) { return false; }
  bool CheckCarModelUpgradeCostLack(int /*carModelId*/) { return true; }
  bool CheckCarModelUpgradeNotice(int /*carModelId*/) { return false; }
  bool CheckCarModelNotice() { return false; }
  std::vector<ModelPtr> GetAllUnlockCarModelData() { return {}; }
  std::vector<ModelPtr> GetAllUnlockCarModelDataByStar(int /*star*/) { return {}; }
  std::vector<ModelPtr> GetAllLockCarModelData() { return {}; }
  int GetAllUnlockCarModelCanUpgradeLevelNumber() { return 0; }

  bool DispatchCarModel(int /*carModelId*/, int /*carId*/, int /*platformId*/) { return false; }
  bool CallBackCarModel(int /*carModelId*/) { return false; }
  bool CheckCarModelDispatch(int /*carModelId*/) { return false; }
  int GetCarModelDispatchCarId(int /*carModelId*/) { return -1; }
  int GetCarModelDispatchCarPlatformId(int /*carModelId*/) { return -1; }
  DispatchPtr GetCarModelDispatchData(int /*carModelId*/) { return {}; }
  DispatchPtr GetCarModelDispatchDataByCarId(int /*carId*/) { return {}; }
  DispatchPtr GetCarModelDispatchDataByCarIdAndPlatformId(int /*carId*/, int /*platformId*/) { return {}; }
  std::vector<DispatchPtr> FindAddCarModelDispatchDataByCarId(int /*carId*/) { return {}; }

  bool CheckCarModelGroupCanActive(CarModelGroupIdEnum /*carModelGroup*/) { return false; }
  bool CheckCarModelGroupNotice() { return false; }
  bool ActiveGroup(CarModelGroupIdEnum /*groupId*/) { return false; }
  bool IsCarModelGroupActive(CarModelGroupIdEnum /*carModelGroup*/) { return false; }

  BigNumber GetAddCarPriceByCarId(int /*carId*/) { return 0; }
  BigNumber GetRocketAddCarPriceByRocketId(int /*rocketId*/) { return 0; }
  int GetSceneSumProfitAdditionPercentBySceneId(int /*sceneId*/, int /*disableCarId*/) { return 0; }
  int GetRocketSceneSumProfitAdditionPercentByRocketId(int /*rocketId*/, int /*disableCarId*/,
                                                       int /*disablePlatformId*/) {
    return 0;
  }
  int GetGroupProfitAdditionPercent() { return 0; }
  double GetSumProfitAdditionMultipleByCarId(int /*carId*/) { return 1; }

  Pool GetAllCarModelRestNumberGroupByCarModelGroupId(CarModelObtainMethodEnum /*obtainMethod*/) {
    return {};
  }
  StarGroups GetAverageStarGroupByCarModelGroupId() { return {}; }
  int RandomCarModelForNormal(const Pool& /*carModelPool*/, const std::vector<int>& /*randomWeightList*/) {
    return -1;
  }
  void ReduceCarModelRestNumber(int /*carModelId*/, Pool& /*carModelPool*/) {}
  int RandomCarModelId(CarModelObtainMethodEnum /*obtainMethod*/) { return -1; }
  ItemConfig RandomCarModelItemConfig() { return {}; }
  int RandomCarModelForCheat() { return -1; }
};

}  // namespace Tamber::inline Service
