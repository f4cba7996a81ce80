#include "windows/car_model/car_model_dispatch_success_info_window.h"
#include "windows/tips/common_waiter_tips_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

TEST_F(WindowTest, TheBackKeyClosesWindowsThatHaveNoCloseButton) {
  int refusals = 0;
  const std::function<void()> openings[] = {
      [] { WindowMgr::instance->Show<CarModelDispatchSuccessInfoWindow>(1)->Init({1201}, 1, 2); },
      [&] {
        WindowMgr::instance->Show<CommonWaiterTipsWindow>(1)->Init("task_title_finish", {},
                                                                   [&] { ++refusals; });
      },
  };
  for (const auto& open : openings) {
    open();
    EXPECT_FALSE(WindowMgr::instance->NoWindow());
    game.Play(3);
    PressBack();
    game.Play(2);
    EXPECT_TRUE(WindowMgr::instance->NoWindow());
  }
  EXPECT_EQ(refusals, 1);
}

}  // namespace
}  // namespace Tamber
