#include "data/enums/person_enums.h"
#include "windows/car_model/car_model_dispatch_success_info_window.h"
#include "windows/tips/common_waiter_tips_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

class BackKey : public WindowTest {
 protected:
  // Answers whether the key has closed the window that is open.
  bool Closes() {
    game.Play(3);
    EXPECT_FALSE(WindowMgr::instance->NoWindow());
    PressBack();
    game.Play(2);
    return WindowMgr::instance->NoWindow();
  }
};

TEST_F(BackKey, ClosesWindowsWithACloseButtonAndOthers) {
  Open("RacingTrophyWindow");
  EXPECT_TRUE(Closes());
  WindowMgr::instance->Show<CarModelDispatchSuccessInfoWindow>(1)->Init({1201}, 1, 2);
  EXPECT_TRUE(Closes());
}

TEST_F(BackKey, ClosesFirstWhatLiesOnTopOfAWindow) {
  const struct {
    std::function<void()> open;
    const char* button;
  } cases[] = {{[] { Open<int>("RacingCarDetailWindow", 1); }, "infoBtn"},
               {[] { Open("RacingCarSupportWindow"); }, "curSelectPartBtn"}};
  for (const auto& [open, button] : cases) {
    open();
    game.Play(1);
    EXPECT_TRUE(Tap(button));
    EXPECT_FALSE(Closes()) << button;
    EXPECT_TRUE(Closes()) << button;
  }
}

TEST_F(BackKey, DoesNothingToWindowsThatWantAnAnswer) {
  int answers = 0;
  const auto answer = [&] { ++answers; };
  const std::function<void()> openings[] = {
      [] { Open<BigNumber>("HotSellDetailWindow", 100); },
      [] { Open<int>("LevelUpWindow", 2); },
      [] { Open("ReturnRewardWindow"); },
      [] { Open("SevenSignInRewardWindow"); },
      [&] {
        Open<BigStomachKingAppearReasonEnum, std::function<void()>, std::function<void()>>(
            "BigStomachKingWindow", BigStomachKingAppearReasonEnum::COUNT_DOWN, answer, answer);
      },
      [&] {
        WindowMgr::instance->Show<CommonWaiterTipsWindow>(1)->Init("task_title_finish", answer, answer);
      },
  };
  for (const auto& open : openings) {
    open();
    EXPECT_FALSE(Closes());
    WindowMgr::instance->GetShowingWindowList().back()->Remove();
    game.Play(1);
  }
  EXPECT_EQ(answers, 0);
}

}  // namespace
}  // namespace Tamber
