#include <gtest/gtest.h>

#include "app/events/feature_events.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "home/home_camera_mgr.h"
#include "services/store_scene_svr.h"
#include "services/tutorial_svr.h"
#include "simulation/headless_game.h"
#include "support/add_camera.h"
#include "tutorial/explore_tutorial.h"
#include "windows/explore/explore_tutorial_window.h"

namespace Tamber {
namespace {

TEST(ExploreHint, ComesOnceThereIsAChanceAndStaysUntilItIsFollowed) {
  HeadlessGame game;
  World& world = World::Current();
  auto* cameras = world.Make("rig")->Add<HomeCameraMgr>();
  cameras->SetEnabled(false);
  cameras->cameraUI = AddCamera(world.Make("ui"), 5);
  Instantiate("Prefab/Tutorial/GameTutorial", world.Make("home"));
  const TutorialFinger& finger = *ExploreTutorial::instance->exploreFinger;
  bool& explains = ExploreTutorialWindow::needExploreTutorial;
  ExploreTutorial::instance->Init();
  ExploreEventHolder::ON_CAN_EXPLORE.Invoke();
  EXPECT_FALSE(finger.IsShown()) << "the first showroom knows no explorations";

  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  StoreSceneSvr::INSTANCE->UnlockStoreScene(2);
  ExploreEventHolder::ON_CAN_EXPLORE.Invoke();
  EXPECT_FALSE(finger.IsShown()) << "there is no button";
  world.Make("exploreBtn");
  ExploreEventHolder::ON_CAN_EXPLORE.Invoke();
  EXPECT_TRUE(finger.IsShown());
  EXPECT_TRUE(std::exchange(explains, false));
  ExploreEventHolder::ON_CAN_EXPLORE.Invoke();  // as every second
  EXPECT_FALSE(explains) << "it began anew";

  ExploreEventHolder::ON_EXPLORE_BTN_CLICK.Invoke();
  ExploreEventHolder::ON_CAN_EXPLORE.Invoke();
  EXPECT_FALSE(finger.IsShown());
  EXPECT_TRUE(TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(TutorialPositionEnum::EXPLORE));
}

}  // namespace
}  // namespace Tamber
