/*
 * Plays the home screen through what the test names call a fever: stars are collected, the bar
 * fills, a window announces the fever, and another shows what it earned. Each test has a World of
 * its own, acts on it through the game's managers and services, and calls Run so that animations
 * and timers pass. The outcome is read from HotSellSvr, HotSellMgr and the windows that WindowMgr
 * counts. Managers and services are reached through static pointers, so the fixture resets what it
 * touched when a test ends.
 */
#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/program/play_script.h"
#include "engine/ui/button.h"
#include "home/home_camera_mgr.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "home/hot_sell/hot_sell_star_item.h"
#include "home/left_menu/left_menu_button_collection.h"
#include "services/activity_sign_in_svr.h"
#include "services/car_svr.h"
#include "services/hot_sell_svr.h"
#include "services/main_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

class Fever : public testing::Test {
 protected:
  // The data folder has to be set before the scene loads, so that the game starts from this test's
  // own folder. The two seconds let the home screen settle.
  Fever() {
    application.dataFolder = folder.path;
    world.LoadScene("Home");
    Run(2);
  }
  // The members still exist while this body runs, so the world can quit in order. Afterwards the
  // world is destroyed before the folder, in the reverse order of their declaration.
  ~Fever() override {
    world.ApplicationQuit();
    MainSvr::Reset();
    application = {};
    gameViews.isMockAdOn = [] { return false; };
  }

  void Run(double seconds) {
    // Small fixed steps let timers and animations go off in their usual order; Run(2) makes about
    // 120 frames.
    for (double time = 0; time < seconds; time += 1.0 / 60) world.Frame(1.0 / 60);
  }
  static void Tap(const char* button) { FindVisible(button)->Get<Button>()->OnTouchClick({}); }
  static int CountStars() { return ObjectMgr::instance->GetUsedCount<HotSellStarItem>(); }

  TemporaryFolder folder;
  World world;
};

TEST_F(Fever, StarsFlyToTheBarWhenTapped) {
  HotSellStarItem* star = HotSellMgr::instance->CreateStarForTutorial({0, 2});
  // Longer than the ten seconds after which an ordinary star is gone.
  Run(12);
  ASSERT_EQ(CountStars(), 1);  // the tutorial's star waits
  // Two clicks without a frame between them must still bring one star.
  star->clickMask->onClick.Invoke();
  star->clickMask->onClick.Invoke();
  Run(2);
  EXPECT_EQ(HotSellSvr::INSTANCE->data.curStar, 1);
  EXPECT_EQ(CountStars(), 0);
}

TEST_F(Fever, StarsAreGoneAfterTenSeconds) {
  HotSellMgr::instance->CreateStarAtPos({0, 2});
  HotSellMgr::instance->HoldBackStars(true);
  // While stars are held back this call adds none, hence the count of one below.
  HotSellMgr::instance->CreateStarAtPos({0, 2});
  Run(9.9);
  EXPECT_EQ(CountStars(), 1);
  // Now 10.3 seconds have passed. A star that runs out is not credited to the bar.
  Run(0.4);
  EXPECT_EQ(CountStars(), 0);
  EXPECT_EQ(HotSellSvr::INSTANCE->data.curStar, 0);
}

TEST_F(Fever, StarsDropBesideTheButtonsAndNotBelowThem) {
  constexpr float HALF_A_BUTTON = 44;
  // The x on screen is taken as the middle of the button, so half a width less gives its left
  // edge.
  const float buttons = FindOnScreen(*FindVisible("rightArrowBtn"))->x - HALF_A_BUTTON;
  for (int i = 0; i < 10; ++i) {
    const HotSellStarItem* star = HotSellMgr::instance->CreateStarForTutorial({3, 0});
    Run(2);
    EXPECT_LT(FindOnScreen(star->GetObject())->x, buttons);
  }
}

TEST_F(Fever, IsAnnouncedLastsHalfAMinuteAndShowsWhatItEarned) {
  HotSellMgr& bar = *HotSellMgr::instance;
  int ends = 0;
  HotSellEventHolder::ON_HOT_SELL_COMPLETE_END_CHANGE.AddListener([&] { ++ends; });
  bar.HotSellCheck();
  EXPECT_TRUE(WindowMgr::instance->NoWindow());  // no stars yet

  HotSellSvr::INSTANCE->CheatSetStarFull();
  bar.HotSellCheck();
  // A second check while the announcement is open must not open another window.
  bar.HotSellCheck();
  EXPECT_EQ(WindowMgr::instance->GetWindowCount(), 1);
  EXPECT_FALSE(HotSellSvr::INSTANCE->hotSelling);
  // The announcement closes by itself, and the fever begins with its end, not with the check.
  Run(2.8);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
  EXPECT_TRUE(HotSellSvr::INSTANCE->hotSelling);
  EXPECT_FALSE(bar.IsHotSellComplete());
  // Together with the second below this brackets the end: still hot after 29 seconds, over after
  // 30.
  Run(29);
  bar.IncreaseHotSellRealEarn(1e6);
  EXPECT_TRUE(HotSellSvr::INSTANCE->hotSelling);
  Run(1);
  EXPECT_FALSE(HotSellSvr::INSTANCE->hotSelling);

  Run(4);
  ASSERT_TRUE(FindVisible("earningText"));
  const std::string& sum = FindVisible("earningText")->Get<Label>()->GetText();
  // The first and last characters are enough, as the showrooms may add a little: "1.02m" gives
  // "1m".
  EXPECT_EQ(sum.substr(0, 1) + sum.back(), "1m") << sum;
  HotSellSvr::INSTANCE->CheatSetStarFull();
  bar.HotSellCheck();  // not before the result has been seen
  EXPECT_EQ(WindowMgr::instance->GetWindowCount(), 1);

  const BigNumber before = UserSvr::INSTANCE->GetCoin();
  gameViews.isMockAdOn = [] { return true; };
  Tap("adBtn");
  Tap("closeBtn");
  // About one million was shown, and the advertisement at least doubles it. The upper bound
  // catches a sum that is paid out once too often.
  EXPECT_GE(UserSvr::INSTANCE->GetCoin(), before + 2e6);
  EXPECT_LT(UserSvr::INSTANCE->GetCoin(), before + 3e6);
  Run(3);  // until the coins have landed
  EXPECT_EQ(ends, 1);
  // The stars filled while the result was open still count, so the next fever can start now.
  bar.HotSellCheck();
  Run(2.8);
  EXPECT_TRUE(HotSellSvr::INSTANCE->hotSelling);
}

// He would not see it there. A window opens first, behind which he would arrive.
TEST_F(Fever, BringsBackWhoeverHasLeftForTheGarage) {
  StoreSceneSvr::INSTANCE->data.highestLevelSceneId = 10;
  HotSellSvr::INSTANCE->CheatSetStarFull();
  HomeCameraMgr::instance->HorGoToScene(SceneTypeEnum::RACING_SCENE, 1);
  Run(0.5);
  HotSellMgr::instance->HotSellCheck();
  // Less than the 2.8 seconds an announcement takes, so the fever has not begun, yet the camera
  // must be back already.
  Run(2);
  EXPECT_FALSE(HotSellSvr::INSTANCE->hotSelling);
  EXPECT_FALSE(HomeCameraMgr::instance->HasLeftShowrooms());
}

TEST_F(Fever, KeepsThePlayerOutOfTheWorkshop) {
  StoreSceneSvr::INSTANCE->data.highestLevelSceneId = 10;
  // The hot case comes first, because the window that opens in the other one stays and would spoil
  // NoWindow.
  for (const bool isHot : {true, false}) {
    HotSellSvr::INSTANCE->hotSelling = isHot;
    LeftMenuButtonCollection::instance->UseAfterSellBtn();
    EXPECT_EQ(WindowMgr::instance->NoWindow(), isHot);
  }
}

// Whether or not there is something to take. What else a new day brings waits for the fever's end.
TEST_F(Fever, MakesRoomForTheCalendarOfAFestivalAtMidnight) {
  HotSellSvr::INSTANCE->CheatSetStarFull();
  HotSellMgr::instance->HotSellCheck();
  Run(3);
  ASSERT_TRUE(HotSellSvr::INSTANCE->hotSelling);
  ActivitySignInSvr::INSTANCE->ResetSignInState();  // lets the festival begin
  ActivitySignInSvr::INSTANCE->ReceiveSignInReward();
  // Midnight is announced by hand, so the test does not depend on the clock.
  TimeFilterEventHolder::ON_DAY_CHANGE.Invoke();
  Run(2);
  ASSERT_EQ(WindowMgr::instance->GetWindowCount(), 1);
  EXPECT_EQ(WindowMgr::instance->GetShowingWindowList().front()->GetObject().name, "ActivitySignInWindow");

  Tap("closeBtn");
  Run(5);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
  // With the 10 seconds before, this makes 35 since the check, enough for the announcement, the
  // half minute and the result window.
  Run(25);
  Tap("closeBtn");  // the fever's earnings
  Run(5);
  ASSERT_EQ(WindowMgr::instance->GetWindowCount(), 1);
  EXPECT_EQ(WindowMgr::instance->GetShowingWindowList().front()->GetObject().name, "SevenSignInRewardWindow");

  // It stays open past the next midnight, at which a rocket is due.
  CarSvr::INSTANCE->data.rocketLaunchDataList.push_back(
      std::make_shared<RocketLaunchData>(RocketLaunchData{.launchStage = 1}));
  // The day changes while the sign-in window is open, so the rocket's window has to wait until the
  // reward is taken.
  TimeFilterEventHolder::ON_DAY_CHANGE.Invoke();
  Tap("receiveBtn");
  Run(8);
  ASSERT_EQ(WindowMgr::instance->GetWindowCount(), 1);
  EXPECT_EQ(WindowMgr::instance->GetShowingWindowList().front()->GetObject().name,
            "RocketLaunchRewardWindow");
}

}  // namespace
}  // namespace Tamber
