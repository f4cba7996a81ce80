#include "data/tables/racing_car_config_accessor.h"
#include "engine/ui/touch_system.h"
#include "game/home_screen_test.h"
#include "windows/explore/explore_window.h"
#include "windows/racing/racing_game_window.h"

namespace Tamber {
namespace {

class FullScreenWindows : public HomeScreenTest {
 protected:
  // The home screen with its buttons lies behind it.
  void ExpectToTakeEveryTap(const WindowBase& window) {
    for (float x = 5; x < 750; x += 105) {
      for (float y = 5; y < 1334; y += 105) {
        const Object* touched = TouchSystem::FindUi({x, y});
        while (touched && touched != &window.GetObject()) touched = touched->GetParent();
        EXPECT_TRUE(touched) << x << ", " << y;
      }
    }
  }
};

TEST_F(FullScreenWindows, TakeEveryTap) {
  auto* race = WindowMgr::instance->Show<RacingGameWindow>(1);
  race->Init(*RacingCarConfigAccessor::INSTANCE->GetRacingCarConfigById(1), false, 1);
  Run(8);  // the scenery has moved by then
  ExpectToTakeEveryTap(*race);
  race->Remove();
  auto* walk = WindowMgr::instance->Show<ExploreWindow>(1);
  walk->StartExplore();
  Run(1);
  ExpectToTakeEveryTap(*walk);
}

}  // namespace
}  // namespace Tamber
