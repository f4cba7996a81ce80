#include "data/tables/car_config.h"

#include <gtest/gtest.h>

#include "data/tables/car_config_accessor.h"
#include "stored_tables.h"

namespace {

using namespace Tamber;

TEST(NormalCar, StagesCountTheirLevels) {
  struct Case {
    std::vector<int> stages, places, totals;
  };
  const Case cases[] = {
      {{1, 1, 1, 2, 2, 3}, {0, 1, 2, 1, 2, 1}, {2, 2, 2, 2, 2, 1}},
      {{1, 1, 2, 2, 2}, {0, 1, 1, 2, 3}, {1, 1, 3, 3, 3}},
      {{0, 1, 1}, {0, 1, 2}, {0, 2, 2}},
  };
  for (const Case& c : cases) {
    NormalCarConfig car;
    car.levelToStageIdList = c.stages;
    car.FillConfig();
    EXPECT_EQ(car.levelToSameStageIndexList, c.places);
    EXPECT_EQ(car.levelToSameStageTotalList, c.totals);
    EXPECT_EQ(car.GetStageId(0), 1);
    EXPECT_EQ(car.GetStageId(99), c.stages.back());
  }
}

TEST(NormalCar, CostsEndAndPricesStay) {
  NormalCarConfig car;
  EXPECT_EQ(car.GetUnlockCostNum(), 0);
  car.levelToUpgradeCostCoinList = {10, 20, 30};
  car.levelToSellCoinList = {0, 1, 2, 3};
  EXPECT_EQ(car.GetUnlockOrUpgradeCostNum(0), 10);
  EXPECT_EQ(car.GetUnlockOrUpgradeCostNum(2), 30);
  EXPECT_EQ(car.GetUnlockOrUpgradeCostNum(3), 0);
  EXPECT_FALSE(car.ReachMaxLevel(2));
  EXPECT_TRUE(car.ReachMaxLevel(3));
  EXPECT_EQ(car.GetOriginSellCoin(7), 3);
}

// Stages 1 to 4 of ten levels each; two launches of two stages each.
class Rocket : public testing::Test {
 protected:
  Rocket() {
    rocket.stageConfigList = {{1, 0, 10}, {2, 11, 20}, {3, 21, 30}, {4, 31, 40}};
    rocket.launchStageConfigList = {{1, 0, 20}, {2, 21, 40}};
    for (int level = 1; level <= 40; ++level) {
      rocket.upgradeConfigList.push_back({level, level * 100, ItemTypeEnum::DIAMOND, level});
    }
  }
  RocketCarConfig rocket;
};

TEST_F(Rocket, FindsItsStages) {
  struct Case {
    int level, stage, place, total;
  };
  const Case cases[] = {{0, 1, 0, 10},   {10, 1, 10, 10}, {11, 2, 1, 10},
                        {30, 3, 10, 10}, {40, 4, 10, 9},  {99, 1, 99, 10}};
  for (const Case& c : cases) {
    EXPECT_EQ(rocket.GetStageId(c.level), c.stage) << c.level;
    EXPECT_EQ(rocket.GetStageIndex(c.level), c.place) << c.level;
    EXPECT_EQ(rocket.GetStageTotal(c.level), c.total) << c.level;
  }
  EXPECT_EQ(rocket.GetUnlockOrUpgradeCostNum(0), 1);
  EXPECT_EQ(rocket.GetUnlockOrUpgradeCostNum(5), 5);
  EXPECT_EQ(rocket.GetUnlockOrUpgradeCostType(5), ItemTypeEnum::DIAMOND);
  EXPECT_EQ(rocket.GetOriginSellCoin(5), 500);
}

TEST_F(Rocket, KnowsHowFarTheLaunchIs) {
  EXPECT_FALSE(rocket.ReachCurrentLaunchStageMaxLevel(1, 19));
  EXPECT_TRUE(rocket.ReachCurrentLaunchStageMaxLevel(1, 20));
  EXPECT_TRUE(rocket.ReachLaunchStage(2, 1, 0));
  EXPECT_FALSE(rocket.ReachLaunchStage(1, 2, 40));
  EXPECT_FALSE(rocket.ReachLaunchStage(2, 2, 19));
  EXPECT_TRUE(rocket.ReachLaunchStage(2, 2, 20));
  EXPECT_EQ(rocket.GetLaunchStageConfigByLaunchStage(9)->stage, 2);
  EXPECT_EQ(rocket.GetStageIdByLaunchStageAndLevel(1, 15), 2);
  EXPECT_EQ(rocket.GetStageIdByLaunchStageAndLevel(2, 31), 2);
  EXPECT_EQ(rocket.GetStageIdByLaunchStageAndLevel(2, 5), 1);
  EXPECT_EQ(rocket.HideFloorNumInCloud(1, 5), 5);
  EXPECT_EQ(rocket.HideFloorNumInCloud(2, 31), 10);
}

TEST_F(Rocket, IsDrawnWithSoManyFloorsOnly) {
  rocket.stageConfigList.clear();
  for (int stage = 1; stage <= 30; ++stage) rocket.stageConfigList.push_back({stage, stage, stage});
  rocket.launchStageConfigList = {{1, 1, 30}};
  EXPECT_EQ(rocket.GetAnimateStageId(1, 30), 10);
  EXPECT_EQ(rocket.GetAnimateStageId(5, 30), 11);
  EXPECT_EQ(rocket.GetDiffStageId(13), 13);
  EXPECT_EQ(rocket.GetDiffStageId(20), 14);
}

TEST(CarConfigAccessor, ShowroomsWithoutCarsShowTheirRockets) {
  StoredTables tables({{"config/small_dish", R"({"1":[{"id":1},{"id":2}],"2":[],"3":[{"id":5}]})"},
                       {"config/rocket", R"([{"id":34,"sceneId":10}])"}});
  CarConfigAccessor cars;
  cars.Init();
  EXPECT_EQ(cars.GetAllCarConfigBySceneId(1).size(), 2u);
  EXPECT_EQ(cars.GetAllCarConfigBySceneId(10).at(0)->id, 34);
  EXPECT_TRUE(cars.GetAllCarConfigBySceneId(2).empty());
  EXPECT_EQ(cars.GetCarConfig(5)->id, 5);
  EXPECT_EQ(cars.GetCarConfig(34)->id, 34);
  EXPECT_EQ(cars.GetCarConfig(6), nullptr);
  EXPECT_EQ(cars.GetNormalCarConfig(1, 5), nullptr);
  EXPECT_EQ(cars.GetHighestLevelNormalCarConfig(1)->id, 2);
  EXPECT_EQ(cars.GetHighestLevelNormalCarConfig(2), nullptr);
  EXPECT_EQ(cars.GetAllNormalCarAndRocketNumber(), 4);
  EXPECT_EQ(cars.GetLaunchStageByRocketShowId(36), 3);
  EXPECT_EQ(cars.GetRocketShowIdByLaunchId(3), 36);
}

}  // namespace
