/*
 * Gives tests a running home screen with a world, a folder for its data and a fixed seed. Tests
 * act on the game's services and windows and call Run to let time pass. OpenHome and CloseHome
 * must alternate, and the world has to be open when a test ends.
 */
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "app/game_views.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/time/random.h"
#include "engine/ui/button.h"
#include "services/main_svr.h"
#include "services/sign_in_svr.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"
#include "support/tap_button.h"
#include "support/temporary_folder.h"

namespace Tamber {

// The home screen of somebody who owns six showrooms, and watches every advertisement at once.
class HomeScreenTest : public testing::Test {
 protected:
  HomeScreenTest() {
    dice.Seed(1);
    application.dataFolder = folder.path;
    gameViews.isMockAdOn = [] { return true; };
    OpenHome();
    // Needs the services, so it comes after OpenHome.
    SignInSvr::INSTANCE->ReceiveSignInReward();  // so that no calendar opens by itself today
  }
  ~HomeScreenTest() override {
    // This is the one view put back here; a test that replaces another has to restore it itself.
    gameViews.isMockAdOn = usual.isMockAdOn;
    CloseHome();
    application = {};
  }

  void OpenHome() {
    world.emplace();
    world->LoadScene("Home");
    Run(2);
    // Set once the scene has loaded, so opening the home screen again sets it anew.
    StoreSceneSvr::INSTANCE->data.highestLevelSceneId = 6;
  }
  void CloseHome() {
    world->ApplicationQuit();
    world.reset();
    MainSvr::Reset();
  }

  void Run(double seconds) {
    for (double time = 0; time < seconds; time += 1.0 / 30) world->Frame(1.0 / 30);
  }

  // Copied before the constructor's body replaces isMockAdOn, so it holds the former one.
  const GameViews usual = gameViews;
  TemporaryFolder folder;
  std::optional<World> world;
};

}  // namespace Tamber
