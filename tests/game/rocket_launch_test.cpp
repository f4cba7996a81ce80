#include "engine/program/play_script.h"
#include "game/home_screen_test.h"
#include "services/car_svr.h"

namespace Tamber {
namespace {

TEST_F(HomeScreenTest, TheLastRocketIsFollowedByAWindowThatWaitsForAFreeScreen) {
  constexpr int LAUNCHES = 3, HIGHEST_LEVEL = 145;
  PlayScript::cheats.at("showroom")("10");
  Run(1);
  const auto rocket = CarSvr::INSTANCE->GetAllUnlockRocketData().front();
  rocket->alreadyLaunchNum = LAUNCHES - 1;
  rocket->level = HIGHEST_LEVEL;
  EXPECT_TRUE(CarSvr::INSTANCE->LaunchRocket(rocket->dishId));
  Run(1);
  while (gameViews.haveEffect()) Run(0.5);  // the flight
  Open("GoExploreWindow");
  Run(8);
  EXPECT_EQ(WindowMgr::instance->GetWindowCount(), 1);
  Tap("closeBtn");
  Run(6);
  ASSERT_EQ(WindowMgr::instance->GetWindowCount(), 1);
  EXPECT_EQ(WindowMgr::instance->GetShowingWindowList().front()->GetObject().name, "RocketSceneFinishWindow");
}

}  // namespace
}  // namespace Tamber
