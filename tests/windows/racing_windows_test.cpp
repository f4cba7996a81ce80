#include "services/racing_car_part_svr.h"
#include "services/racing_car_svr.h"
#include "services/racing_support_svr.h"
#include "services/racing_trophy_svr.h"
#include "services/user_svr.h"
#include "windows/racing/racing_car_detail_window.h"
#include "windows/racing/racing_car_support_window.h"
#include "windows/racing/racing_get_trophy_window.h"
#include "windows/racing/racing_trophy_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

class RacingWindows : public WindowTest {
 protected:
  template <class Window>
  Window* OpenThis(int id) {
    return dynamic_cast<Window*>(Open<int>(TypeOf<Window>().name, id));
  }
};

TEST_F(RacingWindows, TuneACar) {
  auto* window = OpenThis<RacingCarDetailWindow>(1);
  game.Play(1);
  EXPECT_TRUE(window->well->GetObject().Find("noPart")->IsActive());
  RacingCarPartSvr::INSTANCE->AddCarPart(static_cast<int>(RacingCarPartIdEnum::TOP_SPEED_TYRE), 1);
  window->Remove();
  window = OpenThis<RacingCarDetailWindow>(1);
  game.Play(1);
  const auto car = RacingCarSvr::INSTANCE->GetRacingCarDataById(1);
  const int speed = car->speed;
  UserSvr::INSTANCE->data.coin = 0;
  EXPECT_TRUE(Tap("upgradeCarBtn"));
  EXPECT_EQ(car->speed, speed);
  UserSvr::INSTANCE->data.coin = 1e12;
  EXPECT_TRUE(Tap("upgradeCarBtn"));
  EXPECT_GT(car->speed, speed);
  game.Play(1);
  EXPECT_EQ(window->attributeItemList.front()->attributeValueText->GetText(), std::to_string(car->speed));
  EXPECT_TRUE(window->well->GetObject().Find("noPart")->IsActive()) << "it was the only part";
}

TEST_F(RacingWindows, RepairACarForAnAdvertisement) {
  RacingCarSvr::INSTANCE->OnFinishContest(1);
  auto* window = OpenThis<RacingCarDetailWindow>(1);
  game.Play(1);
  EXPECT_TRUE(window->repairView->IsActive());
  EXPECT_TRUE(Tap("adBtn"));
  game.Play(1);
  EXPECT_EQ(RacingCarSvr::INSTANCE->GetRacingCarDataById(1)->state, RacingCarStateEnum::UNLOCK);
  EXPECT_FALSE(window->repairView->IsActive());
}

TEST_F(RacingWindows, LeaveACarThatBecomesReadyToTheGarage) {
  const Ref<WindowBase> window = OpenThis<RacingCarDetailWindow>(2);
  game.Play(1);
  RacingTrophySvr::INSTANCE->AddTrophy(1, 3);
  game.Play(1);
  EXPECT_FALSE(window);
}

TEST_F(RacingWindows, HandOutParts) {
  const auto count = [] { return RacingCarPartSvr::INSTANCE->GetAllRacingCarPartNum(); };
  const auto take = [&](const char* button) {
    const int before = count();
    EXPECT_TRUE(Tap(button)) << button;
    game.Play(1);
    EXPECT_EQ(WindowMgr::instance->GetWindowCount(), 2) << "they are shown";
    WindowMgr::instance->GetShowingWindowList().back()->Remove();
    return count() - before;
  };
  Open("RacingCarSupportWindow");
  game.Play(1);
  EXPECT_GT(take("normalSupportGetBtn"), 0);
  EXPECT_FALSE(Tap("normalSupportGetBtn"));
  for (int i = 0; i < 3; ++i) EXPECT_GT(take("adBtn"), 0);
  EXPECT_TRUE(RacingSupportSvr::INSTANCE->CheckCanReceiveSpecialSupport());
}

TEST_F(RacingWindows, RaiseATrophy) {
  RacingTrophySvr::INSTANCE->AddTrophy(1, 2);
  Open("RacingTrophyWindow");
  game.Play(1);
  EXPECT_TRUE(Tap("upgradeTrophyBtn"));
  EXPECT_EQ(RacingTrophySvr::INSTANCE->GetTotalProfitAdditionPercent(), 2);
  EXPECT_FALSE(Tap("upgradeTrophyBtn"));
}

TEST_F(RacingWindows, KeepATrophyOnShowUntilATap) {
  const Ref<WindowBase> window = OpenThis<RacingGetTrophyWindow>(3);
  game.Play(0.5);
  EXPECT_FALSE(Tap("clickMaskBtn"));
  game.Play(2);
  EXPECT_TRUE(Tap("clickMaskBtn"));
  game.Play(1);
  EXPECT_FALSE(window);
}

}  // namespace
}  // namespace Tamber
