#include "scene/guest/guest.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

#include "app/events/showroom_events.h"
#include "data/constants/store_scene_module_config.h"
#include "data/tables/staff_config.h"
#include "framework/localization_mgr.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/entrance/information_desk.h"
#include "scene/guest/guest_ad_bubble.h"
#include "scene/guest/guest_comfort_item.h"
#include "scene/guest/guest_mgr.h"
#include "scene/guest/guest_name.h"
#include "scene/guest/guest_word_bubble_item.h"
#include "scene/guest/line_breaks.h"
#include "scene/order/order_mgr.h"
#include "scene/staff/waiter.h"
#include "scene/staff/waiter_mgr.h"
#include "scene/table/table_mgr.h"
#include "services/easter_egg_svr.h"
#include "services/reputation_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "shell/object_mgr.h"
#include "simulation/live/live_showrooms.h"

namespace Tamber {
namespace {

using enum GuestStateEnum;
using States = std::vector<GuestStateEnum>;

// The first showroom with one guest, whose every step is written down.
class OneGuest : public testing::Test {
 protected:
  OneGuest() {
    showrooms.LookAt(1);
    room = &showrooms.Current();
    room->guestLineUpMgr->SetGuestCreateEnable(false);
    room->informationDesk->SwitchCanGuestLeaveForTutorial(false);
    GuestEventHolder::ON_GUEST_STATE_CHANGE.AddListener(
        [this](Guest*, GuestStateEnum state) { steps.push_back(state); });
  }
  ~OneGuest() override { HeadlessGame::isQuiet = false; }

  void Invite() {
    guest = room->guestLineUpMgr->CreateOneGuestForTutorial();
    steps.clear();
  }
  void WatchUntil(GuestStateEnum state, double seconds = 60) {
    for (; guest && guest->GetState() != state && seconds > 0; seconds -= 0.1) showrooms.Watch(0.1);
    ASSERT_TRUE(guest);
    ASSERT_EQ(guest->GetState(), state);
  }
  void LetWaitersWork(bool state) {
    for (const auto& waiter : room->waiterMgr->GetWaiterList()) waiter->SetFlowState(state);
  }
  void ExpectNobodyIsLeft() {
    showrooms.Watch(60);
    EXPECT_FALSE(guest);
    EXPECT_EQ(room->guestMgr->GetGuestCnt(), 0);
    EXPECT_EQ(room->tableMgr->GetVacancySeatList().size(), room->tableMgr->GetUnlockSeatList().size());
    EXPECT_TRUE(room->orderMgr->GetTotalOrderList().empty());
    for (const char* type : {"DemandItem", "GuestAngryClickItem", "GuestAdBubble", "GuestName"}) {
      EXPECT_EQ(ObjectMgr::instance->GetUsedCount(type), 0) << type;
    }
  }

  const bool isQuiet = HeadlessGame::isQuiet = true;
  HeadlessGame game;
  LiveShowrooms showrooms{game};
  StoreSceneFacade* room = nullptr;
  Ref<Guest> guest;
  States steps;
};

TEST_F(OneGuest, BuysACarAndPaysOnce) {
  Invite();
  WatchUntil(EAT_DISH);
  const BigNumber before = UserSvr::INSTANCE->GetTotalEarnCoin(),
                  price = guest->orderData->ComputedOrderTotalGetCoin(true);
  ExpectNobodyIsLeft();
  EXPECT_EQ(steps, (States{GO_TO_SEAT, WAIT_PLACE_ORDER, WAIT_COOK_DISH, WAIT_SERVE_DISH, EAT_DISH, LEAVE}));
  EXPECT_EQ(UserSvr::INSTANCE->GetTotalEarnCoin() - before, price);
}

TEST_F(OneGuest, LosesPatienceAndLeavesNoOrderBehind) {
  LetWaitersWork(false);
  Invite();
  WatchUntil(WAIT_PLACE_ORDER_ANGRY);
  const BigNumber before = UserSvr::INSTANCE->GetTotalEarnCoin();
  showrooms.Watch(11);
  EXPECT_EQ(guest->GetState(), WAIT_PLACE_ORDER_ANGRY);
  showrooms.Watch(1.5);
  EXPECT_EQ(guest->GetState(), LEAVE);
  LetWaitersWork(true);  // nobody may call him back
  ExpectNobodyIsLeft();
  EXPECT_EQ(steps, (States{GO_TO_SEAT, WAIT_PLACE_ORDER, WAIT_PLACE_ORDER_ANGRY, LEAVE}));
  EXPECT_EQ(UserSvr::INSTANCE->GetTotalEarnCoin(), before);
  Invite();
  WatchUntil(EAT_DISH);
}

TEST_F(OneGuest, CostsReputationWhenHeIsAngryUnlessThePlayerIsAway) {
  StoreSceneSvr::INSTANCE->data.highestLevelSceneId = StoreSceneModuleConfig::SCENE_MAX_COUNT;
  const auto lose = [&](bool isPlayerThere) {
    gameViews.isPlayerThere = [=] { return isPlayerThere; };
    const int before = ReputationSvr::INSTANCE->GetCurrentReputationValue();
    Invite();
    guest->LeaveAngry();
    return before - ReputationSvr::INSTANCE->GetCurrentReputationValue();
  };
  EXPECT_EQ(lose(false), 0);
  EXPECT_GT(lose(true), 0);
}

TEST_F(OneGuest, OrdersAsSoonAsHeIsComfortedAndCannotBeServedTwice) {
  LetWaitersWork(false);
  Invite();
  WatchUntil(WAIT_PLACE_ORDER_ANGRY);
  guest->onAngryClickItemClick.Invoke();
  EXPECT_EQ(guest->GetState(), WAIT_COOK_DISH);
  guest->PlaceOrderSuccess();  // the waiter comes too late
  LetWaitersWork(true);
  ExpectNobodyIsLeft();
  EXPECT_EQ(std::ranges::count(steps, EAT_DISH), 1);
}

TEST_F(OneGuest, KeepsHisOrderWhenAFeverCalmsHim) {
  LetWaitersWork(false);
  Invite();
  WatchUntil(WAIT_PLACE_ORDER_ANGRY);
  const OrderPtr order = guest->orderData;
  room->guestMgr->HotSellState(true);
  EXPECT_EQ(guest->GetState(), WAIT_PLACE_ORDER);
  EXPECT_EQ(guest->orderData, order);
  EXPECT_EQ(room->orderMgr->GetTotalOrderList().size(), 1);
  showrooms.Watch(30);
  EXPECT_EQ(guest->GetState(), WAIT_PLACE_ORDER) << "nobody is angry in a fever";
}

TEST_F(OneGuest, DoesNotAgeInAPause) {
  LetWaitersWork(false);
  Invite();
  WatchUntil(WAIT_PLACE_ORDER);
  showrooms.Watch(3.5);
  const int before = guest->data->enterStateTime;
  showrooms.Column().AllScenePause();
  showrooms.Watch(100);
  EXPECT_EQ(guest->data->enterStateTime, before);
  showrooms.Column().AllSceneRestore();
  showrooms.Watch(2);
  EXPECT_EQ(guest->data->enterStateTime, before + 2000);
  EXPECT_FALSE(room->guestLineUpMgr->IsGuestCreateEnable()) << "somebody else lets nobody in";
}

// A merchant waits for the player's answer, and the showroom may close around him.
TEST_F(OneGuest, VisitsUntilThePlayerAnswers) {
  for (const bool isAnswered : {true, false}) {
    Invite();
    WatchUntil(GO_TO_SEAT);
    guest->ChooseSeatAd(room->tableMgr->GetRanVacancySeat());
    showrooms.Watch(300);
    ASSERT_TRUE(guest);
    ASSERT_TRUE(guest->GetObject().GetBelow<GuestAdBubble>());
    if (isAnswered) {
      guest->LeaveAfterVisit();
      EXPECT_EQ(ObjectMgr::instance->GetUsedCount("GuestAdBubble"), 0) << "the next one may have it already";
    } else {
      room->guestMgr->Clear();
    }
    ExpectNobodyIsLeft();
  }
}

TEST_F(OneGuest, LeavesWithHisStoryWhenThePlayerKnowsIt) {
  constexpr int STORY = 1;
  const auto solve = [] {
    EasterEggSvr::INSTANCE->AddEasterEggClueProgress(EasterEggClueTypeEnum::FINISH_TARGET_TALK, STORY, 1);
  };
  Invite();
  WatchUntil(GO_TO_SEAT);
  guest->ChooseSeatColorEgg(room->tableMgr->GetRanVacancySeat());
  guest->colorEggTalkId = STORY;
  showrooms.Watch(60);
  ASSERT_TRUE(guest);
  solve();
  EXPECT_EQ(ObjectMgr::instance->GetUsedCount("GuestColorEggTalkBubble"), 0);
  for (int i = 0; i < 10; ++i) {
    showrooms.Watch(2);
    solve();  // which doesn't call him back
  }
  ExpectNobodyIsLeft();
}

TEST_F(OneGuest, HearsNoLineThatBeginsWithAComma) {
  LocalizationMgr::INSTANCE->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  for (int i = 0; i < 200; ++i) {
    const auto* talk = WaiterConfigAccessor::INSTANCE->GetRandomWaiterWelcomeTalkConfigList(i % 10 + 1);
    auto* bubble = ObjectMgr::instance->Get<GuestWordBubbleItem>();
    bubble->Init(1, talk->content, false);
    const std::string text = bubble->wordText->text;
    EXPECT_FALSE(text.empty());
    for (const char* ending : {"\n，", "\n。", "\n！", "\n？", "\n…"}) {
      EXPECT_EQ(text.find(ending), std::string::npos) << text;
    }
    bubble->Remove();
  }
}

TEST_F(OneGuest, HasANameThatComesAndGoesCalmly) {
  Invite();
  guest->StopMovement();
  guest->SetPos({0, 50});  // where nobody else is
  auto* name = ObjectMgr::instance->Get<GuestName>();
  name->Init(*guest);
  const auto isSeenAfter = [&](double seconds) {
    showrooms.Watch(seconds);
    return name->nameText->color.a > 0.5f;
  };
  EXPECT_TRUE(isSeenAfter(0.5));
  auto* crowd = World::Current().Make("crowd")->Add<OverHead>();
  crowd->size = {100, 100};
  EXPECT_TRUE(isSeenAfter(2.5));  // it doesn't blink
  EXPECT_FALSE(isSeenAfter(1));
  crowd->GetObject().SetActive(false);
  EXPECT_FALSE(isSeenAfter(1));
  EXPECT_TRUE(isSeenAfter(1));
  name->Remove();
}

TEST_F(OneGuest, SeesComfortSwayTwiceAndGo) {
  GuestComfortItem* comfort = room->CreateGuestComfortItem();
  comfort->Init({1, 2});
  comfort->PlayPacifyEffect();
  constexpr double STEP = 0.02;
  double seconds = 0;
  int turns = 0;  // from one side to the other
  for (float before = 0; ObjectMgr::instance->GetUsedCount("GuestComfortItem") > 0 && seconds < 5;) {
    showrooms.Watch(STEP);
    seconds += STEP;
    const float angle = comfort->GetObject().LocalRotation().z;
    turns += before * angle < 0;
    if (angle != 0) before = angle;
  }
  EXPECT_NEAR(seconds, 1, 0.25);
  EXPECT_EQ(turns, 3);
  EXPECT_EQ(comfort->GetObject().LocalRotation().z, 0);
}

TEST(BreakLines, KeepsPhrasesWholeWhereThereIsRoom) {
  const std::pair<const char*, const char*> cases[] = {
      {"", ""},
      {"我妈不让我出大气层", "我妈不让我\n出大气层"},
      {"我点的是咖啡，也行", "我点的是咖啡，\n也行"},
      {"请收起小桌板，我们聊聊飞机。", "请收起小桌板，\n我们聊聊飞机。"},
      {"一二三四五六七！", "一二三四五六七！"},
      {"突然想起来没驾照", "突然想起来\n没驾照"},
      {"它停不停我家楼下？", "它停不停\n我家楼下？"},
  };
  for (const auto& [text, lines] : cases) EXPECT_EQ(BreakLines(text, 7), lines);
}

}  // namespace
}  // namespace Tamber
