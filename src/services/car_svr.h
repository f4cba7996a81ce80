#pragma once

#include "data/enums/showroom_enums.h"
#include "data/records/car_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber {
struct BaseCarConfig;

// The cars and rockets that the showrooms sell: which are open, their levels and prices. Cars belong to
// showrooms and cost coins. A rocket also costs diamonds, and has to be launched to get further.
//
// A record is made when it is first asked for; ids that no table knows have none: null, false or 0.
class CarSvr : public RecordSvr<CarTotalData> {
 public:
  static constexpr Instance<CarSvr> INSTANCE{};
  CarSvr() : RecordSvr(StorageKeyConfig::DISH) {}

  using CarPtr = std::shared_ptr<CarAttributeData>;
  using RocketPtr = std::shared_ptr<RocketAttributeData>;

  void PostInit() override;

  // ---- Cars ----

  // Answer true when the car is open afterwards, or its level higher.
  bool UnlockNormalCar(int sceneId, int carId, bool reduceCoin);
  bool UpgradeNormalCarLevel(int sceneId, int dishId, bool reduceCoin);
  // The first car and the first rocket of a showroom come with it.
  bool UnlockNewSceneCar(int sceneId);
  bool UnlockFirstNormalCar(int sceneId);

  CarPtr GetNormalCarData(int sceneId, int carId);  // the showroom counts for a new record only
  CarPtr GetNormalCarDataByCarId(int carId);
  CarPtr GetNormalCarOrRocketData(int id);
  RocketPtr GetRocketData(int rocketId);

  bool CheckNormalCarIsUnlock(int sceneId, int carId);
  bool CheckNormalCarIsUnlockById(int carId);
  bool CheckUnlockByTypeAndId(CarTypeEnum type, int id);
  bool CheckNormalCarOrRocketIsUnlock(int carId);
  bool CheckCarReachMaxLevel(int carId);
  // Whether the car has reached that version. Each launch of the rocket counts as a car of its own here, with
  // an id from the rocket's on.
  bool CheckCarVersionUnlock(int carId, int carVersion);
  bool CheckNormalCarVersionUnlock(int carId, int carVersion);

  // These look at all showrooms up to the highest open one.
  std::vector<CarPtr> GetAllSceneUnlockNormalCar();
  int GetTotalUnlockCarVersionNum();
  int GetAllSceneUnlockNormalCarNumber();
  int GetAllSceneUnlockNormalCarAndRocketNumber();
  int GetAllUnlockSceneCanUpgradeNormalCarLevelNumber();  // levels still to be bought

  // These look at one showroom.
  std::vector<CarPtr> GetAllUnlockNormalCarDataBySceneId(int sceneId);
  std::vector<CarPtr> GetAllUnlockCarDataBySceneId(int sceneId);  // its rockets when it has no car
  bool IsAllNormalCarReachMaxLevelBySceneId(int sceneId);
  int HaveNormalCarReachMaxLevelBySceneId(int sceneId);  // the first such car, or -1
  int GetAllNormalCarTotalLevelNumberBySceneId(int sceneId);
  bool CheckAllCarInSceneHasUnlock(int sceneId);
  bool HasFirstSceneCanUpgradeNormalCar();  // and the player has the coins
  bool HasFirstSceneCanUnlockNormalCar();

  // ---- Prices ----

  // What a buyer pays: by the car's level, all models, skins, trophies and the reputation. With
  // `includeDoubleEarn` it is twice that while earnings are doubled.
  BigNumber CalculateSellCoinByTypeAndId(CarTypeEnum type, int id, bool includeDoubleEarn);
  BigNumber CalculateNormalCarSellCoin(int carId, bool includeDoubleEarn);
  BigNumber CalculateRocketCarSellCoin(int rocketId, bool includeDoubleEarn);
  BigNumber CalculateNormalCarSellCoinIgnoreCarModelAndSkin(int carId, bool includeDoubleEarn);
  BigNumber CalculateRocketCarSellCoinIgnoreCarModelAndSkin(int rocketId, bool includeDoubleEarn);
  // What the models and skins add to it.
  BigNumber GetNormalCarCarModelAndSkinDiffSellCoin(int carId);
  BigNumber GetRocketCarCarModelAndSkinDiffSellCoin(int carId);

  // The factors of the price. The model on the "disabled" car or platform doesn't count.
  double GetNormalStoreProfitAdditionMultiple(int sceneId, int disableCarModelCarId);
  double GetRocketStoreProfitAdditionMultiple(int sceneId, int rocketId, int disableCarModelCarId,
                                              int disableCarModelPlatformId);
  double GetGlobalProfitAdditionMultiple();
  double GetBuffProfitAdditionMultiple(bool enable);

  // ---- Rockets ----

  bool UnlockDefaultRocket(int sceneId);
  bool UpgradeRocketLevel(int rocketId, bool reduceCoin);
  // Launches a rocket that has the highest level of its launch stage, and opens the next stage.
  bool LaunchRocket(int rocketId);
  int GetRocketLaunchStage(int rocketId);  // from 1; one more than there are after the last launch

  bool CheckRocketCarIsUnlock(int rocketId);
  bool CheckCurrentLaunchStageRocketCarIsUnlock(int rocketId, int launchStage);
  bool CheckRocketCarVersionUnlock(int carId, int carVersion, int launchStage);
  bool CheckRocketUpgradeCostLack(int rocketId);
  std::vector<RocketPtr> GetAllUnlockRocketData();
  int GetAllUnlockRocketNumber() { return static_cast<int>(GetAllUnlockRocketData().size()); }
  std::vector<RocketPtr> GetAllUnlockRocketCarDataBySceneId(int sceneId);

  // Rockets come back after two weeks with a reward, one a day.
  int GetLaunchRocketReturnStage();  // whose launch has a reward waiting now; 0 for none
  // What the next reward holds. It stays the same until it is received, and must be asked for before that.
  std::vector<ItemConfig> GetLaunchRocketRewardList();
  bool ReceiveRocketLaunchReward(int launchStage);
  bool CheckHadReceiveRocketToday();

 private:
  void CreateData() override;
  void AfterLoad() override;
  void DoubleOldLevels();
  CarPtr InitNormalCarAttributeData(int sceneId, int dishId);
  RocketPtr InitRocketData(int rocketId);
  void Open(CarAttributeData& car);

  // The price without models and skins.
  BigNumber CalculateBareSellCoin(const BaseCarConfig* config, bool includeDoubleEarn);

  RocketLaunchData* FindRocketLaunchData(int launchStage);
  bool HasRewardWaiting(int launchStage);
  int GetLastLaunchStage() const;
  void RecordLaunchData(int rocketId, int launchStage, std::int64_t returnIntervalMs);
  void FixOldRocketData();
  void FixLaunchesAhead();

  std::vector<ItemConfig> launchRocketRewardList;
};

}  // namespace Tamber
