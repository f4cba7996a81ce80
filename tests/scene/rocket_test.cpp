#include "scene/table/rocket.h"

#include <gtest/gtest.h>

#include "app/game_views.h"
#include "effects/effect_mgr.h"
#include "scene/sequence/rocket_flight.h"
#include "scene/sequence/unlock_sequences.h"
#include "services/car_svr.h"
#include "services/store_scene_svr.h"
#include "simulation/live/live_showrooms.h"

namespace Tamber {
namespace {

constexpr int ROCKET = 34, ROCKET_SHOWROOM = 10, LEVELS_TO_THE_FIRST_LAUNCH = 45;

class Launch : public testing::Test {
 protected:
  Launch() {
    StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
    for (int id = 2; id <= ROCKET_SHOWROOM; ++id) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
    live.LookAt(ROCKET_SHOWROOM);
  }
  Rocket& TheRocket() {
    return *dynamic_cast<Rocket*>(live.Column().FindAimCarInCurExistScene(ROCKET_SHOWROOM, ROCKET));
  }

  HeadlessGame game;
  LiveShowrooms live{game};
};

TEST_F(Launch, EveryNewFloorIsReportedAlsoWhenThereIsNothingToSee) {
  int reported = 0;
  for (int level = 1; level <= LEVELS_TO_THE_FIRST_LAUNCH + 60; ++level) {
    CarSvr::INSTANCE->UpgradeRocketLevel(ROCKET, false);
    if (CarSvr::INSTANCE->LaunchRocket(ROCKET)) live.Watch(15);
    UnlockSequences::PlayDishUpgradeChangeImgEffect(
        {}, TheRocket(), nullptr, [&] { ++reported; }, true);
    live.Watch(2);
    ASSERT_EQ(reported, level);
    ASSERT_FALSE(EffectMgr::instance->HaveEffectCount());
  }
}

// What a launch asks of the screen.
class Cinema {
 public:
  Cinema() {
    gameViews.showHud = [this](bool state) { hasHud = state; };
    gameViews.liftCamera = [this](float units) { height = units; };
  }
  ~Cinema() { gameViews = usual; }

  bool hasHud = true;
  float height = 0;

 private:
  const GameViews usual = gameViews;
};

TEST_F(Launch, FliesAwayAndLeavesRoomForTheNextOne) {
  const Cinema cinema;
  const Armature& rocket = *TheRocket().carDB;
  const std::string layer = rocket.sortingLayer;
  for (int i = 0; i < LEVELS_TO_THE_FIRST_LAUNCH; ++i) CarSvr::INSTANCE->UpgradeRocketLevel(ROCKET, false);
  ASSERT_TRUE(CarSvr::INSTANCE->LaunchRocket(ROCKET));
  live.Watch(8);
  EXPECT_GT(rocket.GetObject().LocalPosition().y, 1);
  EXPECT_GT(cinema.height, 1);
  EXPECT_FALSE(cinema.hasHud);
  live.Watch(8);
  EXPECT_EQ(rocket.GetObject().LocalPosition(), Vec3());
  EXPECT_EQ(rocket.GetObject().LocalScale(), Vec3(1, 1, 1));
  EXPECT_EQ(rocket.GetFigure()->GetName(), "35");
  EXPECT_EQ(rocket.sortingLayer, layer);
  EXPECT_EQ(cinema.height, 0);
  EXPECT_TRUE(cinema.hasHud);
  EXPECT_FALSE(EffectMgr::instance->HaveEffectCount());
}

TEST_F(Launch, GivesTheScreenBackWhenTheShowroomGoesMeanwhile) {
  const Cinema cinema;
  for (int i = 0; i < LEVELS_TO_THE_FIRST_LAUNCH; ++i) CarSvr::INSTANCE->UpgradeRocketLevel(ROCKET, false);
  ASSERT_TRUE(CarSvr::INSTANCE->LaunchRocket(ROCKET));
  live.Watch(8);
  ASSERT_TRUE(EffectMgr::instance->HaveEffectCount());
  TheRocket().GetObject().GetBelow<RocketFlight>()->GetObject().Destroy();
  live.Watch(0.1);
  EXPECT_EQ(cinema.height, 0);
  EXPECT_TRUE(cinema.hasHud);
  EXPECT_FALSE(EffectMgr::instance->HaveEffectCount());
}

TEST_F(Launch, TheLastOneLeavesAParkingSpace) {
  const auto hasParkedCar = [&] { return TheRocket().parkedCar->IsActive(); };
  const auto countsFloors = [&] { return TheRocket().rocketHeightNumber->GetObject().IsActive(); };
  for (int launches = 0; launches < 3;) {
    EXPECT_FALSE(hasParkedCar());
    if (CarSvr::INSTANCE->UpgradeRocketLevel(ROCKET, false)) continue;
    EXPECT_TRUE(countsFloors());
    ASSERT_TRUE(CarSvr::INSTANCE->LaunchRocket(ROCKET));
    live.Watch(40);
    ++launches;
  }
  EXPECT_TRUE(hasParkedCar());
  EXPECT_FALSE(countsFloors());
}

}  // namespace
}  // namespace Tamber
