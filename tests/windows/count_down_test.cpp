#include "effects/count_effect_window.h"
#include "services/racing_car_svr.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

TEST_F(WindowTest, CountDownEndsWithItsWordAndGoesByItself) {
  struct Case {
    int from;
    std::vector<std::string> shown;  // one after another
  };
  for (const Case& c : {Case{3, {"3", "2", "1", "GO!"}}, Case{1, {"1", "GO!"}}, Case{0, {"0"}}}) {
    auto* window = WindowMgr::instance->Show<CountEffectWindow>(1);
    int ends = 0;
    window->onWindowRemove.AddListener([&](WindowBase*) { ++ends; });
    window->StartCountDown(c.from, "GO!", 200, "FFFFFF", "000000", 0.7f, 0.7f);
    game.Play(0.35);
    for (const std::string& text : c.shown) {
      EXPECT_EQ(window->countDownText->GetText(), text);
      EXPECT_EQ(ends, 0);
      game.Play(0.7);
    }
    EXPECT_EQ(ends, 1) << c.from;
    EXPECT_TRUE(WindowMgr::instance->NoWindow());
  }
}

TEST_F(WindowTest, ACountDownMayStartBeforeItCanBeSeen) {
  // Of a car that is not in repair.
  RacingCarSvr::INSTANCE->GetRacingCarDataById(1)->remainRepairTimeMs = 5000;
  Open("RacingStartContestWindow");
  game.Play(1);
  EXPECT_FALSE(WindowMgr::instance->NoWindow());
}

}  // namespace
}  // namespace Tamber
