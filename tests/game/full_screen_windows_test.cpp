/*
 * Checks which object a tap would hit while a window covers the home screen. TakesTap asks the
 * touch system what lies at a point and whether it belongs to the window, without sending a tap.
 * One test probes the race and the walk all over, the other follows the offline earnings window as
 * it closes.
 */
#include "data/tables/racing_car_config_accessor.h"
#include "engine/ui/touch_system.h"
#include "game/home_screen_test.h"
#include "services/explore_svr.h"
#include "services/offline_earning_svr.h"
#include "windows/explore/explore_window.h"
#include "windows/racing/racing_game_window.h"

namespace Tamber {
namespace {

class FullScreenWindows : public HomeScreenTest {
 protected:
  static bool TakesTap(const WindowBase& window, Vec2 point) {
    // The topmost object may be deep inside the window, so its parents are climbed until the
    // window is met. Reaching the root, or hitting nothing, ends with null and means no.
    const Object* touched = TouchSystem::HitTestUi(point);
    while (touched && touched != &window.GetObject()) touched = touched->GetParent();
    return touched;
  }
  // The home screen with its buttons lies behind it.
  static void ExpectToTakeEveryTap(const WindowBase& window) {
    // A grid of 8 by 13 points, x from 5 to 740 and y from 5 to 1265.
    for (float x = 5; x < 750; x += 105) {
      for (float y = 5; y < 1334; y += 105) EXPECT_TRUE(TakesTap(window, {x, y})) << x << ", " << y;
    }
  }
};

TEST_F(FullScreenWindows, TakeEveryTap) {
  auto* race = WindowMgr::instance->Show<RacingGameWindow>(1);
  race->Init(*RacingCarConfigAccessor::INSTANCE->GetRacingCarConfigById(1), false, 1);
  Run(8);  // the scenery has moved by then
  ExpectToTakeEveryTap(*race);
  // Gone before the walk opens, so that the two do not cover each other.
  race->Remove();
  ExploreSvr::INSTANCE->StartExplore();
  auto* walk = WindowMgr::instance->Show<ExploreWindow>(1);
  Run(1);
  ExpectToTakeEveryTap(*walk);
}

TEST_F(FullScreenWindows, TakeNoTapWhileOnlyTheirCoinsAreSeen) {
  OfflineEarningSvr::INSTANCE->AddUntaken(
      {.totalOfflineTimeMs = 3600000, .effectOfflineTimeMs = 3600000, .offlineEarning = 500});
  // A Ref turns false when its window is destroyed, which the last check uses.
  const Ref<WindowBase> window(gameViews.offerOfflineEarning());
  Run(1);
  EXPECT_TRUE(TakesTap(*window, {375, 667}));
  EXPECT_TRUE(Tap("closeBtn"));
  EXPECT_TRUE(TakesTap(*window, {375, 667})) << "a second tap must not reach the showroom";
  Run(0.5);
  // The window still exists here while its coins fly, but it must already let taps through.
  ASSERT_TRUE(window);
  EXPECT_FALSE(TakesTap(*window, {375, 667}));
  Run(1.5);
  EXPECT_FALSE(window);
}

}  // namespace
}  // namespace Tamber
