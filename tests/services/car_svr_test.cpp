#include "services/car_svr.h"

#include <gmock/gmock.h>

#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/tables/car_config_accessor.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

using testing::ElementsAre;

class CarSvrTest : public testing::Test {
 protected:
  HeadlessGame game_;
  CarSvr& cars_ = *CarSvr::INSTANCE;
  const NormalCarConfig& first_ = *CarConfigAccessor::INSTANCE->GetNormalCarConfigByCarId(1);
  const NormalCarConfig& second_ = *CarConfigAccessor::INSTANCE->GetNormalCarConfigByCarId(2);

  static void SetCoin(BigNumber coin) { UserSvr::INSTANCE->data.coin = coin; }
};

TEST_F(CarSvrTest, NewPlayerOwnsTheFirstCar) {
  EXPECT_EQ(cars_.data.dishAttributeDataDict.size(), 9u);
  EXPECT_EQ(cars_.GetNormalCarDataByCarId(1)->level, 1);
  EXPECT_EQ(cars_.GetAllSceneUnlockNormalCarAndRocketNumber(), 1);
  EXPECT_FALSE(cars_.CheckAllCarInSceneHasUnlock(1));
  cars_.UnlockNewSceneCar(2);
  cars_.UnlockNewSceneCar(10);
  EXPECT_TRUE(cars_.CheckNormalCarIsUnlockById(6));
  EXPECT_EQ(cars_.GetAllUnlockCarDataBySceneId(10).at(0)->dishId, 34);
  EXPECT_EQ(cars_.GetAllSceneUnlockNormalCarAndRocketNumber(), 3);
}

TEST_F(CarSvrTest, UnlocksAndUpgradesForCoins) {
  std::vector<std::string> events;
  UpgradeBtnEventHolder::ON_MENU_UPGRADE.AddListener([&] { events.push_back("menu"); });
  CarEventHolder::CAR_UNLOCK_EVENT.AddListener(
      [&](int scene, int car) { events.push_back(fmt::format("unlock {0} {1}", scene, car)); });
  CarEventHolder::CAR_UPGRADE_EVENT.AddListener(
      [&](int scene, int car) { events.push_back(fmt::format("upgrade {0} {1}", scene, car)); });

  const BigNumber price = second_.levelToUpgradeCostCoinList[0];
  SetCoin(price - 1);
  EXPECT_FALSE(cars_.HasFirstSceneCanUnlockNormalCar());
  EXPECT_FALSE(cars_.UnlockNormalCar(1, 2, true));
  EXPECT_FALSE(cars_.UpgradeNormalCarLevel(1, 2, false)) << "locked";
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), price - 1);
  EXPECT_TRUE(events.empty());

  SetCoin(price);
  EXPECT_TRUE(cars_.UnlockNormalCar(1, 2, true));
  EXPECT_TRUE(cars_.UnlockNormalCar(1, 2, true)) << "twice, paid once";
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), 0);
  EXPECT_FALSE(cars_.UpgradeNormalCarLevel(1, 2, true));
  EXPECT_TRUE(cars_.UpgradeNormalCarLevel(1, 2, false));
  EXPECT_THAT(events, ElementsAre("menu", "unlock 1 2", "menu", "upgrade 1 2"));
}

TEST_F(CarSvrTest, EveryLevelCostsItsPriceUpToTheLast) {
  BigNumber sum = 0;
  for (int level = 1; level < 30; ++level) sum = sum + first_.levelToUpgradeCostCoinList.at(level);
  SetCoin(sum + 1000000);
  int upgrades = 0;
  while (cars_.UpgradeNormalCarLevel(1, 1, true)) ++upgrades;
  EXPECT_EQ(upgrades, 29);
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), 1000000);
  EXPECT_TRUE(cars_.CheckCarReachMaxLevel(1));
  EXPECT_EQ(cars_.HaveNormalCarReachMaxLevelBySceneId(1), 1);
  EXPECT_FALSE(cars_.IsAllNormalCarReachMaxLevelBySceneId(1));
  EXPECT_EQ(cars_.GetAllUnlockSceneCanUpgradeNormalCarLevelNumber(), 4 * 30);
}

TEST_F(CarSvrTest, AsksNothingForWhatDoesNotExist) {
  SetCoin(1e30);
  const struct { int sceneId, carId; } cases[] = {{1, 99}, {1, -1}, {2, 2}, {10, 34}};
  for (const auto& [sceneId, carId] : cases) {
    EXPECT_FALSE(cars_.UnlockNormalCar(sceneId, carId, true)) << carId;
    EXPECT_FALSE(cars_.UpgradeNormalCarLevel(sceneId, carId, true)) << carId;
  }
  EXPECT_FALSE(cars_.UpgradeNormalCarLevel(2, 1, true)) << "a car of another showroom";
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), 1e30);
  EXPECT_FALSE(cars_.GetNormalCarOrRocketData(99));
  EXPECT_FALSE(cars_.CheckNormalCarOrRocketIsUnlock(99) || cars_.CheckCarReachMaxLevel(99) ||
               cars_.CheckCarVersionUnlock(99, 1) || cars_.CheckAllCarInSceneHasUnlock(99));
  EXPECT_EQ(cars_.CalculateSellCoinByTypeAndId(CarTypeEnum::NORMAL, 99, true), 0);
}

TEST_F(CarSvrTest, VersionsFollowTheLevel) {
  const struct {
    int level, version;
  } cases[] = {{1, 1}, {9, 1}, {10, 2}, {19, 2}, {20, 3}, {30, 3}, {99, 3}};
  for (const auto& [level, version] : cases) {
    cars_.GetNormalCarDataByCarId(1)->level = level;
    EXPECT_EQ(cars_.GetTotalUnlockCarVersionNum(), version) << level;
    EXPECT_TRUE(cars_.CheckCarVersionUnlock(1, version)) << level;
    EXPECT_FALSE(cars_.CheckCarVersionUnlock(1, version + 1)) << level;
  }
  EXPECT_FALSE(cars_.CheckCarVersionUnlock(2, 1)) << "locked";
}

TEST_F(CarSvrTest, LivesWithADamagedRecord) {
  LocalStorageMgr::INSTANCE->SaveStr(StorageKeyConfig::DISH, R"({
      "dishAttributeDataDict":{"1":[null,{"sceneId":1,"dishId":1,"level":-3,"unlock":true},
                                    {"sceneId":1,"dishId":777,"level":5,"unlock":true}]},
      "rocketDataList":[null,{"dishId":34,"level":0,"unlock":true,"alreadyLaunchNum":2147483647}],
      "rocketLaunchDataList":null})");
  game_.Kill();
  LogRecord log;
  game_.Start();
  EXPECT_TRUE(log.Has("damaged car level:-3"));
  CarSvr& cars = *CarSvr::INSTANCE;
  EXPECT_EQ(cars.GetNormalCarDataByCarId(1)->level, 1);
  EXPECT_EQ(cars.GetAllSceneUnlockNormalCarNumber(), 1);
  EXPECT_EQ(cars.GetAllNormalCarTotalLevelNumberBySceneId(1), 1);
  EXPECT_EQ(cars.GetRocketData(34)->level, 1);
  EXPECT_EQ(cars.data.rocketLaunchDataList.size(), 3u);
  EXPECT_FALSE(cars.LaunchRocket(34));
}

}  // namespace
}  // namespace Tamber
