#pragma once

#include <functional>
#include "data/records/car_model_total_data.h"
#include "data/records/item_config.h"
#include "engine/types/ordered_map.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The models of cars that the player collects. Copies open a model and raise its star, coins or diamonds its
// level. On the stand of a car a model raises that car's price by its level, and the prices of the whole
// showroom by its star. A group of models that are all open raises every price once it is activated.
//
// A record is made when it is first asked for; ids that no table knows have none: null, false or 0.
class CarModelSvr : public RecordSvr<CarModelTotalData> {
 public:
  static constexpr Instance<CarModelSvr> INSTANCE{};
  // How far a model in use must lag behind the player's level to be worth a notice.
  static constexpr int MIN_NOTICE_DIFF_LEVEL = 10;
  static constexpr ItemTypeEnum IGNORE_UPGRADE_COST_ITEM_TYPE = ItemTypeEnum::DIAMOND;
  CarModelSvr() : RecordSvr(StorageKeyConfig::CAR_MODEL) {}

  using ModelPtr = std::shared_ptr<CarModelData>;
  using DispatchPtr = std::shared_ptr<CarModelDispatchData>;
  using GroupPtr = std::shared_ptr<CarModelGroupData>;

  void PostInit() override;

  // ---- Collecting ----

  // Gives copies, and spends them on opening the model and on its stars.
  bool AddCarModelNumber(int carModelId, int number, bool invokeEvent);
  // Buys as many levels as the coins and the player's own level allow, but only one of those that cost
  // diamonds. Answers their number.
  int UpgradeCarModelLevel(int carModelId, bool reduce);
  struct LevelOffer {
    int level;  // that he would reach
    BigNumber cost;
  };
  // What that would lead to and take, or the next level alone while it can't be paid.
  LevelOffer GetLevelOffer(int carModelId);

  // What AddCarModelNumber has brought since the last reset: models opened, and those with a higher star with
  // the star they had before.
  std::vector<int> GetNewUnlockCarModelIdListAndReset(bool reset);
  OrderedMap<int, int> GetNewUpgradeStarCarModelIdDictAndReset(bool reset);

  ModelPtr GetCarModelData(int carModelId);
  bool CheckCarModelIsUnlock(int carModelId);
  bool CanUnlockCarModel(int carModelId);
  bool CanUpgradeStarCarModel(int carModelId);
  bool ReachCarModelMaxLevel(int carModelId);
  bool ReachCarModelLevelUserLevel(int carModelId);
  bool CheckCarModelUpgradeCostLack(int carModelId);
  bool CheckCarModelUpgradeNotice(int carModelId);
  bool CheckCarModelNotice();  // for any model

  // In the order of the table.
  std::vector<ModelPtr> GetAllUnlockCarModelData();
  std::vector<ModelPtr> GetAllUnlockCarModelDataByStar(int star);  // or more
  std::vector<ModelPtr> GetBestCarModelData();                     // all that are open, the best ones first
  std::vector<ModelPtr> GetAllLockCarModelData();
  int GetAllUnlockCarModelCanUpgradeLevelNumber();  // the upgrades that are left today at the least

  // ---- Placing ----

  // Platforms belong to the rocket and count from 1. A model that stands there already changes places with
  // the new one, or leaves when the new one stood nowhere.
  bool DispatchCarModel(int carModelId, int carId, int platformId);
  bool CallBackCarModel(int carModelId);
  // What the showrooms would earn a minute more with him there; less than 0 where a better one stands now.
  BigNumber GetEarningChange(int carModelId, int carId, int platformId);

  // Where a model can stand: beside a car, or on a platform of a rocket.
  struct Place {
    int carId = 0;
    int platformId = CarModelDispatchData::INVALID_PLATFORM_ID;
    BigNumber sellCoin;  // of the car, before all additions
  };
  std::vector<Place> GetAllPlaces();  // those with the dearest cars first
  // Sends the best models to the dearest cars, and answers them in that order. Whoever wants to look on as each
  // of them goes sends them himself.
  using Send = std::function<void(int carModelId, int carId, int platformId)>;
  std::vector<ModelPtr> DispatchBestCarModels(const Send& send = {});
  int GetOpenPlatformNumber(int rocketId);

  DispatchPtr GetCarModelDispatchData(int carModelId);
  bool CheckCarModelDispatch(int carModelId);
  int GetCarModelDispatchCarId(int carModelId);          // -1 when it stands nowhere
  int GetCarModelDispatchCarPlatformId(int carModelId);  // -1 when it stands on none
  // Who stands there, or null.
  DispatchPtr GetCarModelDispatchDataByCarId(int carId) const;
  DispatchPtr GetCarModelDispatchDataByCarIdAndPlatformId(int carId, int platformId) const;
  std::vector<DispatchPtr> FindAddCarModelDispatchDataByCarId(int carId) const;  // on all platforms

  bool CheckCarModelGroupCanActive(CarModelGroupIdEnum carModelGroup);
  bool CheckCarModelGroupNotice();  // for any group
  bool ActiveGroup(CarModelGroupIdEnum groupId);
  bool IsCarModelGroupActive(CarModelGroupIdEnum carModelGroup);

  // What the models do to the prices. The one on the "disabled" car or platform doesn't count.
  BigNumber GetAddCarPriceByCarId(int carId);
  BigNumber GetRocketAddCarPriceByRocketId(int rocketId);
  int GetSceneSumProfitAdditionPercentBySceneId(int sceneId, int disableCarId);
  int GetRocketSceneSumProfitAdditionPercentByRocketId(int rocketId, int disableCarId, int disablePlatformId);
  int GetGroupProfitAdditionPercent();
  double GetSumProfitAdditionMultipleByCarId(int carId);

  // ---- Drawing ----

  // The copies that models still need for their last star, by group and model.
  using Pool = OrderedMap<CarModelGroupIdEnum, OrderedMap<int, int>>;
  using StarGroups = OrderedMap<int, std::vector<CarModelGroupIdEnum>>;  // by average star

  Pool GetAllCarModelRestNumberGroupByCarModelGroupId(CarModelObtainMethodEnum obtainMethod);
  StarGroups GetAverageStarGroupByCarModelGroupId(
      const std::vector<CarModelGroupIdEnum>& carModelGroupIdList);
  StarGroups GetAverageStarGroupByCarModelGroupId();  // of all groups
  // Draws a model from the pool: the weights, by average star, choose its group. Answers -1 when they leave
  // none.
  int RandomCarModelForNormal(const Pool& carModelPool, const std::vector<int>& randomWeightList);
  Pool& ReduceCarModelRestNumber(int carModelId, Pool& carModelPool);  // takes a copy out
  // Draws a model that can be won in that way, if possible one that needs copies. Answers -1 when there is
  // none.
  int RandomCarModelId(CarModelObtainMethodEnum obtainMethod);
  ItemConfig RandomCarModelItemConfig();
  int RandomCarModelForCheat();  // the first that needs copies

 private:
  void CreateData() override;
  void AfterLoad() override;
  void UnlockCarModel(int carModelId);
  void UpgradeCarModelStar(int carModelId);
  // Both pay for what UpgradeCarModelLevel then does.
  int UpgradeByDiamond(const CarModelData& model, bool reduce);
  int UpgradeByCoin(const CarModelData& model, bool reduce);
  static LevelOffer CountLevelsForCoins(int fromLevel, BigNumber coins);
  static int CountUpgrades(int fromLevel);
  static int GetHighestPossibleLevel();
  std::vector<ModelPtr> GetAllCarModelData(const std::function<bool(const CarModelData&)>& fits);
  DispatchPtr FindOccupant(int carId, int platformId) const;
  GroupPtr GetCarModelGroupData(CarModelGroupIdEnum groupId);
  BigNumber GetAddCarPrice(const CarModelDispatchData& dispatch);
  int GetProfitPercent(const CarModelDispatchData& dispatch);

  std::vector<int> newUnlockCarModelIdList;
  OrderedMap<int, int> newUpgradeStarCarModelIdDict;
};

}  // namespace Tamber
