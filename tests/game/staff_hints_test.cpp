#include "app/events/showroom_events.h"
#include "engine/drawing/screen.h"
#include "engine/program/play_script.h"
#include "engine/ui/touch_system.h"
#include "game/home_screen_test.h"
#include "home/home_camera_mgr.h"
#include "home/staff_button/bottom_upgrade_bottom_collection.h"
#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "home/waiter_tips/waiter_tips.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "scene/staff/task_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/user_svr.h"

namespace Tamber {
namespace {

using enum WaiterHeadTipsEnum;

// The waiter gives hints, and a finger must lie on what they are about.
class StaffHints : public HomeScreenTest {
 protected:
  StaffHints() {
    gameViews.pointForHint = [this](const auto& place, bool) { finger = place; };
  }
  ~StaffHints() override {
    gameViews.pointForHint = usual.pointForHint;
    screen.SetSize(750, 1334);
  }

  static StoreSceneFacade& Showroom() { return *StoreSceneMgr::instance->GetCurInner()->GetFacade(); }
  Vec2 OnScreen() const { return HomeCameraMgr::instance->cameraUI->WorldToScreen(finger()); }
  ClickMask* UnderFinger() const { return dynamic_cast<ClickMask*>(TouchSystem::HitTestScene(OnScreen())); }

  std::function<Vec2()> finger;
};

TEST_F(StaffHints, PointAtWhatHelpsInEveryShowroomAndWindow) {
  const std::tuple<int, int, int> cases[] = {{1, 750, 1334}, {3, 540, 1200}, {6, 900, 1200}};
  for (const auto& [showroom, width, height] : cases) {
    SCOPED_TRACE(showroom);
    screen.SetSize(width, height);
    CloseHome();
    OpenHome();
    PlayScript::cheats.at("showroom")(std::to_string(showroom));
    UserSvr::INSTANCE->data.coin = 0;  // the next level is no help
    auto& hints = *WaiterHeadTipsMgr::instance;

    hints.Advise(CHEF_LEVEL_UP);
    ASSERT_TRUE(finger);
    EXPECT_EQ(UnderFinger(), Showroom().kitchenMgr->mouseDownAddSpeedMask.Get());
    ChefEventHolder::CHEF_START_CLICK_TO_SPEED_UP_EVENT.Invoke();
    EXPECT_FALSE(finger);

    hints.Advise(GUEST_LINE_UP_LEVEL_UP);
    ASSERT_TRUE(finger);
    UnderFinger()->onClick.Invoke();
    EXPECT_FALSE(finger);

    Showroom().taskMgr->SwitchGenTaskForTutorial(false);
    for (int i = 0; i < 300 && !finger; ++i) {
      Run(1);
      hints.Advise(WAITER_LEVEL_UP);  // in vain as long as nobody wants to buy
    }
    ASSERT_TRUE(finger);
    UnderFinger()->onClick.Invoke();
    EXPECT_FALSE(finger);
  }
}

TEST_F(StaffHints, PointAtTheButtonThatThePlayerCanPay) {
  UserSvr::INSTANCE->data.coin = 1'000'000;
  WaiterHeadTipsMgr::instance->Advise(GUEST_LINE_UP_LEVEL_UP);
  auto* button = TouchSystem::HitTestUi(OnScreen())->GetAbove<BottomUpgradeBtn>();
  ASSERT_EQ(button, BottomUpgradeBottomCollection::instance->guest.Get());
  button->OnUpgradeBtnClick();
  EXPECT_FALSE(finger);
}

TEST_F(StaffHints, GoWhenTheMoneyIsSpentOnSomethingElse) {
  UserSvr::INSTANCE->data.coin = 1'000'000;
  WaiterHeadTipsMgr::instance->Advise(CHEF_LEVEL_UP);
  ASSERT_TRUE(finger);
  UserSvr::INSTANCE->ReduceCoin(1'000'000, CoinReduceReasonEnum::UPGRADE_SMALL_DISH);
  EXPECT_FALSE(finger);
}

TEST_F(StaffHints, ComeWhenTheShowroomIsEmptyAndGoWithTheWaiter) {
  Showroom().guestLineUpMgr->SetGuestCreateEnable(false);
  Run(20);
  EXPECT_FALSE(finger);
  Run(12);
  EXPECT_TRUE(finger);
  Run(11);
  EXPECT_FALSE(finger);
}

TEST_F(StaffHints, AskForNoMoreGuestsWhileSomeWaitOutside) {
  Showroom().guestMgr->SetAllotEnable(false);
  Run(32);
  EXPECT_FALSE(finger);
}

// No rich guest comes while it stands there.
TEST_F(StaffHints, TheOfferOfASecretaryLeavesWhenItIsIgnored) {
  WaiterTips& waiter = *WaiterTips::instance;
  waiter.ShowTipsAd("waiter_tips_secretary_ad", SECRETARY_AD, 0, true);
  Run(5);
  EXPECT_TRUE(waiter.IsShowing());
  Run(20);
  EXPECT_FALSE(waiter.IsShowing());
}

}  // namespace
}  // namespace Tamber
