#include "services/car_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "windows/rocket/rocket_launch_reward_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

TEST_F(WindowTest, MailFromMarsComesTwoWeeksAfterTheLaunchAndIsPaidOnce) {
  constexpr int ROCKET = 34, SHOWROOMS = 10, LEVELS = 45;
  constexpr double TWO_WEEKS = 14 * 24 * 60 * 60;
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  for (int id = 2; id <= SHOWROOMS; ++id) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
  for (int i = 0; i < LEVELS; ++i) CarSvr::INSTANCE->UpgradeRocketLevel(ROCKET, false);
  ASSERT_TRUE(CarSvr::INSTANCE->LaunchRocket(ROCKET));
  EXPECT_EQ(CarSvr::INSTANCE->GetLaunchRocketReturnStage(), 0);

  game.Pause(TWO_WEEKS);
  Open<int>("RocketLaunchRewardWindow", CarSvr::INSTANCE->GetLaunchRocketReturnStage());
  game.Play(1);
  const std::int64_t before = UserSvr::INSTANCE->GetDiamond();
  EXPECT_TRUE(Tap("closeBtn"));
  Tap("closeBtn");  // a second finger
  EXPECT_EQ(UserSvr::INSTANCE->GetDiamond(), before + 200);
  game.Play(2);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
  EXPECT_EQ(CarSvr::INSTANCE->GetLaunchRocketReturnStage(), 0) << "twice";
}

}  // namespace
}  // namespace Tamber
