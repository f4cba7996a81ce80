#pragma once

#include "data/enums/showroom_enums.h"
#include "data/records/car_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The cars and rockets that the showrooms sell: which are open, their levels and prices.
class CarSvr : public RecordSvr<CarTotalData> {
 public:
  static constexpr Instance<CarSvr> INSTANCE{};
  CarSvr() : RecordSvr(StorageKeyConfig::DISH) {}

  using CarPtr = std::shared_ptr<CarAttributeData>;
  using RocketPtr = std::shared_ptr<RocketAttributeData>;

  bool UnlockNormalCar(int /*sceneId*/, int /*carId*/, bool /*reduceCoin*/) { return false; }
  bool UpgradeNormalCarLevel(int /*sceneId*/, int /*dishId*/, bool /*reduceCoin*/) { return false; }
  bool UnlockNewSceneCar(int /*sceneId*/) { return true; }
  bool UnlockFirstNormalCar(int /*sceneId*/) { return false; }

  CarPtr GetNormalCarData(int /*sceneId*/, int /*carId*/) { return {}; }
  CarPtr GetNormalCarDataByCarId(int /*carId*/) { return {}; }
  CarPtr GetNormalCarOrRocketData(int /*id*/) { return {}; }
  RocketPtr GetRocketData(int /*rocketId*/) { return {}; }

  bool CheckNormalCarIsUnlock(int /*sceneId*/, int /*carId*/) { return false; }
  bool CheckNormalCarIsUnlockById(int /*carId*/) { return false; }
  bool CheckUnlockByTypeAndId(CarTypeEnum /*type*/, int /*id*/) { return false; }
  bool CheckNormalCarOrRocketIsUnlock(int /*carId*/) { return false; }
  bool CheckCarReachMaxLevel(int /*carId*/) { return false; }
  bool CheckCarVersionUnlock(int /*carId*/, int /*carVersion*/) { return false; }
  bool CheckNormalCarVersionUnlock(int /*carId*/, int /*carVersion*/) { return false; }
  int GetTotalUnlockCarVersionNum() { return 0; }
  std::vector<CarPtr> GetAllSceneUnlockNormalCar() { return {}; }
  int GetAllSceneUnlockNormalCarNumber() { return 0; }
  int GetAllSceneUnlockNormalCarAndRocketNumber() { return 0; }
  std::vector<CarPtr> GetAllUnlockNormalCarDataBySceneId(int /*sceneId*/) { return {}; }
  std::vector<CarPtr> GetAllUnlockCarDataBySceneId(int /*sceneId*/) { return {}; }
  bool IsAllNormalCarReachMaxLevelBySceneId(int /*sceneId*/) { return false; }
  int HaveNormalCarReachMaxLevelBySceneId(int /*sceneId*/) { return -1; }
  int GetAllNormalCarTotalLevelNumberBySceneId(int /*sceneId*/) { return 0; }
  int GetAllUnlockSceneCanUpgradeNormalCarLevelNumber() { return 0; }
  bool HasFirstSceneCanUpgradeNormalCar() { return false; }
  bool HasFirstSceneCanUnlockNormalCar() { return false; }
  bool CheckAllCarInSceneHasUnlock(int /*sceneId*/) { return false; }

  BigNumber CalculateSellCoinByTypeAndId(CarTypeEnum /*type*/, int /*id*/, bool /*includeDoubleEarn*/) {
    return 0;
  }
  BigNumber CalculateNormalCarSellCoin(int /*carId*/, bool /*includeDoubleEarn*/) { return 0; }
  BigNumber CalculateRocketCarSellCoin(int /*rocketId*/, bool /*includeDoubleEarn*/) { return 0; }
  BigNumber CalculateNormalCarSellCoinIgnoreCarModelAndSkin(int /*carId*/, bool /*includeDoubleEarn*/) {
    return 0;
  }
  BigNumber CalculateRocketCarSellCoinIgnoreCarModelAndSkin(int /*rocketId*/, bool /*includeDoubleEarn*/) {
    return 0;
  }
  BigNumber GetNormalCarCarModelAndSkinDiffSellCoin(int /*carId*/) { return 0; }
  BigNumber GetRocketCarCarModelAndSkinDiffSellCoin(int /*carId*/) { return 0; }
  double GetNormalStoreProfitAdditionMultiple(int /*sceneId*/, int /*disableCarModelCarId*/) { return 1; }
  double GetRocketStoreProfitAdditionMultiple(int /*sceneId*/, int /*rocketId*/, int /*disableCarModelCarId*/,
                                              int /*disableCarModelPlatformId*/) {
    return 1;
  }
  double GetGlobalProfitAdditionMultiple() { return 1; }
  double GetBuffProfitAdditionMultiple(bool /*enable*/) { return 1; }

  bool UnlockDefaultRocket(int /*sceneId*/) { return false; }
  bool UpgradeRocketLevel(int /*rocketId*/, bool /*reduceCoin*/) { return false; }
  bool LaunchRocket(int /*rocketId*/) { return false; }
  int GetRocketLaunchStage(int /*rocketId*/) { return 1; }
  bool CheckRocketCarIsUnlock(int /*rocketId*/) { return false; }
  bool CheckCurrentLaunchStageRocketCarIsUnlock(int /*rocketId*/, int /*launchStage*/) { return false; }
  bool CheckRocketCarVersionUnlock(int /*carId*/, int /*carVersion*/, int /*launchStage*/) { return false; }
  bool CheckRocketUpgradeCostLack(int /*rocketId*/) { return true; }
  std::vector<RocketPtr> GetAllUnlockRocketData() { return {}; }
  int GetAllUnlockRocketNumber() { return 0; }
  std::vector<RocketPtr> GetAllUnlockRocketCarDataBySceneId(int /*sceneId*/) { return {}; }
  std::vector<ItemConfig> GetLaunchRocketRewardList() { return {}; }
  bool ReceiveRocketLaunchReward(int /*launchStage*/) { return false; }
  bool CheckHadReceiveRocketToday() { return false; }
  int GetLaunchRocketReturnStage() { return 0; }
};

}  // namespace Tamber::inline Service
