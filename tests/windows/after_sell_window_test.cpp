#include "windows/after_sell/after_sell_window.h"

#include "engine/ui/rect.h"
#include "services/ad_control_svr.h"
#include "services/after_sell_svr.h"
#include "services/test_game.h"
#include "services/tutorial_svr.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

constexpr ItemTypeEnum REPAIR = ItemTypeEnum::AFTER_SELL_REPAIR_PROP;
constexpr int GLASS = 1001, TYRE = 1003;

class AfterSellWindowTest : public WindowTest {
 protected:
  AfterSellWindowTest() {
    OpenShowrooms(4);
    for (const int lane : {2, 3, 4}) Svr().GetLaneData(lane)->unlock = false;
  }
  static AfterSellSvr& Svr() { return *AfterSellSvr::INSTANCE; }
  static void CallGuest(int laneId = 1) {
    Svr().CheatCallGuest(
        laneId, 1, {{.type = REPAIR, .id = GLASS, .number = 1}, {.type = REPAIR, .id = TYRE, .number = 1}});
  }
  void Open() {
    WindowMgr::instance->Show<AfterSellWindow>(1);
    game.Play(0.5);
  }
  void Close() {
    EXPECT_TRUE(Tap("closeBtn"));
    game.Play(1);
    EXPECT_TRUE(WindowMgr::instance->NoWindow());
  }
  static bool TapInLane(std::size_t lane, const std::string& name) {
    for (Button* button : AfterSellWindow::instance->carLaneItemList[lane]->GetObject().AllBelow<Button>()) {
      if (button->GetObject().name != name) continue;
      button->OnTouchClick({});
      return true;
    }
    return false;
  }
  static AfterSellGuestStateEnum StateOf(int laneId) {
    const auto guest = Svr().GetGuestData(laneId);
    return guest ? guest->state : AfterSellGuestStateEnum();
  }
};

using enum AfterSellGuestStateEnum;

TEST_F(AfterSellWindowTest, AQuickFingerRepairsACarAndIsPaidOnce) {
  CallGuest();
  Open();
  for (int i = 0; i < 10; ++i) TapInLane(0, "car");
  game.Play(1);
  EXPECT_EQ(StateOf(1), WAIT_ACCEPT_ORDER) << "the car is on its way";
  game.Play(1);
  EXPECT_EQ(StateOf(1), WAIT_SATISFY_DEMAND);
  const auto guest = Svr().GetGuestData(1);
  for (int i = 0; i < 10; ++i) Tap("towel");
  EXPECT_TRUE(guest->collectPropList.empty());
  EXPECT_TRUE(Tap("car_glass"));
  Tap("car_glass");
  EXPECT_EQ(guest->collectPropList.size(), 1u);
  EXPECT_TRUE(Tap("tyre"));
  EXPECT_EQ(StateOf(1), WAIT_FINISH_ORDER);
  game.Play(15);
  EXPECT_EQ(StateOf(1), FINISH_ORDER);

  const BigNumber before = UserSvr::INSTANCE->GetCoin();
  EXPECT_TRUE(TapInLane(0, "afterSellPayMoneyImg"));
  const BigNumber paid = UserSvr::INSTANCE->GetCoin() - before;
  EXPECT_GT(paid, 0);
  for (int i = 0; i < 10; ++i) {
    TapInLane(0, "afterSellPayMoneyImg");
    TapInLane(0, "car");
  }
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin() - before, paid);
  EXPECT_EQ(Svr().GetLaneData(1)->todayFinishGuestNum, 1);
}

// The next guest may come while the last one still drives off.
TEST_F(AfterSellWindowTest, TheNextGuestWaitsForTheLane) {
  CallGuest();
  Svr().AcceptGuest(1);
  for (const int id : {GLASS, TYRE}) Svr().PickProp({.type = REPAIR, .id = id, .number = 1}, {});
  Open();
  game.Play(15);
  TapInLane(0, "car");
  game.Play(0.5);
  CallGuest();
  TapInLane(0, "car");
  game.Play(4);
  EXPECT_EQ(StateOf(1), WAIT_ACCEPT_ORDER);
  TapInLane(0, "car");
  game.Play(2);
  EXPECT_EQ(StateOf(1), WAIT_SATISFY_DEMAND);
}

TEST_F(AfterSellWindowTest, LosesNothingWhenItCloses) {
  CallGuest();
  Open();
  TapInLane(0, "car");
  game.Play(0.7);
  Close();
  EXPECT_EQ(StateOf(1), WAIT_ACCEPT_ORDER);
  Open();
  TapInLane(0, "car");
  game.Play(2);
  Tap("car_glass");
  Close();
  Open();
  EXPECT_TRUE(Tap("tyre"));
  Close();
  game.StayAway(0);
  EXPECT_EQ(StateOf(1), WAIT_FINISH_ORDER);
}

TEST_F(AfterSellWindowTest, LanesTellHowTheyOpen) {
  struct Case {
    int level;
    const char* buttons[3];  // of the lanes 2 to 4
  };
  constexpr const char *LEVEL = "cantUnlockByLevelBtn", *COIN = "unlockByCoinBtnAndBg", *AD = "adBtn";
  for (const Case& c : {Case{1, {LEVEL, LEVEL, LEVEL}}, Case{35, {COIN, AD, LEVEL}}}) {
    UserSvr::INSTANCE->data.level = c.level;
    Open();
    for (std::size_t lane = 1; lane < 4; ++lane) {
      for (const char* button : {LEVEL, COIN, AD}) {
        const auto shown =
            AfterSellWindow::instance->carLaneItemList[lane]->GetObject().Find(button)->IsActive();
        EXPECT_EQ(shown, std::string(button) == c.buttons[lane - 1]) << c.level << " " << lane << button;
      }
    }
    if (c.level == 1) Close();
  }
  UserSvr::INSTANCE->data.coin = 0;
  TapInLane(1, COIN);
  EXPECT_FALSE(Svr().GetLaneData(2)->unlock);
  UserSvr::INSTANCE->data.coin = 1e9;
  TapInLane(1, COIN);
  TapInLane(2, AD);
  game.Play(1);
  EXPECT_TRUE(Svr().GetLaneData(2)->unlock);
  EXPECT_TRUE(Svr().GetLaneData(3)->unlock);
  EXPECT_EQ(AdControlSvr::INSTANCE->GetRewardAdCount("UnlockAfterSellLane"), 1);
}

TEST_F(AfterSellWindowTest, LeadsThroughTheFirstOrder) {
  CallGuest();
  Open();
  const auto& tutorial = AfterSellWindow::instance->afterSellWindowTutorial;
  const auto isDone = [](TutorialPositionEnum step) {
    return TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(step);
  };
  EXPECT_TRUE(tutorial->GetObject().IsActive());
  const Object& car = *AfterSellWindow::instance->carLaneItemList[0]->carParent->car;
  const Vec2 finger = car.ToWorld().Inverse() * Vec2(tutorial->finger->GetObject().Position());
  EXPECT_TRUE(car.GetRect()->LocalBox().Contains(finger)) << finger.x << " " << finger.y;
  TapInLane(0, "car");
  EXPECT_FALSE(tutorial->GetObject().IsActive());
  EXPECT_TRUE(isDone(TutorialPositionEnum::AFTER_SELL_ACCEPT_ORDER));
  game.Play(2);
  TapInLane(0, "car");
  EXPECT_TRUE(tutorial->GetObject().IsActive());
  EXPECT_FALSE(isDone(TutorialPositionEnum::AFTER_SELL_RECEIVE_REWARD)) << "nobody has shown that yet";
  Tap("tyre");
  Tap("car_glass");
  EXPECT_TRUE(isDone(TutorialPositionEnum::AFTER_SELL_PICK_PROP));
  game.Play(15);
  EXPECT_TRUE(tutorial->GetObject().IsActive());
  TapInLane(0, "afterSellPayMoneyImg");
  EXPECT_TRUE(isDone(TutorialPositionEnum::AFTER_SELL_RECEIVE_REWARD));
}

}  // namespace
}  // namespace Tamber
