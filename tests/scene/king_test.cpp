#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "data/constants/special_guest_module_config.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/king/big_stomach_king_waiter.h"
#include "scene/king/special_guest_mgr.h"
#include "scene/order/order_mgr.h"
#include "scene/table/table_mgr.h"
#include "services/global_buff_svr.h"
#include "services/guest_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "shell/object_mgr.h"
#include "simulation/live/live_showrooms.h"

namespace Tamber {
namespace {

using enum BigStomachKingGenResultEnum;

// A player who decides about a rich guest when he likes.
class Door {
 public:
  Door() {
    gameViews.offerBigStomachKing = [this](const BigStomachKingOffer& theOffer) { offer = theOffer; };
  }
  ~Door() { gameViews = usual; }
  BigStomachKingOffer offer;

 private:
  const GameViews usual = gameViews;
};

class King : public testing::Test {
 protected:
  // Nobody else buys anything.
  King() {
    live.LookAt(1);
    live.Current().guestLineUpMgr->SetGuestCreateEnable(false);
    king.Init();
  }

  static void Open(int showroom) {
    StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
    StoreSceneSvr::INSTANCE->UnlockStoreScene(showroom);
    StoreSceneSvr::INSTANCE->unlockSceneForFree = false;
  }
  static int Count(const char* type) { return ObjectMgr::instance->GetUsedCount(type); }

  HeadlessGame game;
  LiveShowrooms live{game};
  SpecialGuestMgr& king = *SpecialGuestMgr::INSTANCE;
};

TEST_F(King, PaysFortyWaitersAndIsTakenHome) {
  std::vector<BigNumber> payments;
  UserEventHolder::ON_COIN_CHANGE.AddListener([&](BigNumber coin) { payments.push_back(coin); });
  EXPECT_EQ(king.GenBigStomachKingBecauseBuy(), SUCCESS);
  EXPECT_EQ(king.GenBigStomachKingBecauseBuy(), FAIL_ALREADY_HAS);
  EXPECT_EQ(live.Current().orderMgr->CreateOneOrderByDishId(1)->id, 2) << "his order is the first";
  live.Watch(30);
  EXPECT_GT(payments.size(), 5u);
  GlobalBuffSvr::INSTANCE->EnableBuff(GlobalBuffTypeEnum::DOUBLE_EARNING, 600000);
  live.Watch(60);
  ASSERT_EQ(payments.size(), 40u);
  EXPECT_GT(payments.front(), 0);
  EXPECT_EQ(payments.back(), payments.front() * 2);
  EXPECT_EQ(GuestSvr::INSTANCE->GetBuyKingTodayServeNum(), 1);
  EXPECT_FALSE(king.CheckHadBigStomachKing(-1));
  live.Watch(30);
  for (const char* type : {"BigStomachKing", "BigStomachKingWaiter", "MoveTrunk"}) EXPECT_EQ(Count(type), 0);
  EXPECT_EQ(live.Current().tableMgr->GetVacancySeatList(), live.Current().tableMgr->GetUnlockSeatList());
}

TEST_F(King, ComesByHimselfLaterAndLaterAndNotDuringAStory) {
  const auto comesWithin = [&](int seconds) {
    for (int i = 0; i < seconds; ++i) RefreshEventHolder::ON_MAIN_REFRESH_DATA.Invoke(1000);
    return king.CheckHadBigStomachKing(1);
  };
  Door door;
  king.SwitchBigStomachKingCountDown(false);
  EXPECT_FALSE(comesWithin(1000));
  king.SwitchBigStomachKingCountDown(true);
  EXPECT_FALSE(comesWithin(119));
  gameViews.isPlayerThere = [] { return false; };
  EXPECT_FALSE(comesWithin(1000)) << "nobody would let him in";
  gameViews.isPlayerThere = [] { return true; };
  live.Column().AllScenePause();
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.Invoke(std::numeric_limits<int>::max());  // a month away
  EXPECT_FALSE(comesWithin(10));
  live.Column().AllSceneRestore();
  EXPECT_TRUE(comesWithin(1));
  door.offer.refused();
  EXPECT_FALSE(comesWithin(119));
  EXPECT_TRUE(comesWithin(1));
  door.offer.refused();
  const auto serve = [] {
    GuestSvr::INSTANCE->AddBigStomachKingServeNum(BigStomachKingAppearReasonEnum::COUNT_DOWN);
  };
  serve();
  EXPECT_FALSE(comesWithin(179));
  EXPECT_TRUE(comesWithin(1));
  door.offer.refused();
  for (int i = 1; i < BigStomachKingModuleConfig::COUNT_DOWN_MAX_GEN_NUM; ++i) serve();
  EXPECT_FALSE(comesWithin(5000));
}

TEST_F(King, KeepsHisSeatWhileThePlayerThinksAndLeavesItWhenRefused) {
  Door door;
  const auto free = [&] { return live.Current().tableMgr->GetVacancySeatList().size(); };
  const std::size_t seats = free();
  king.GenBigStomachKingBecauseBuy();
  live.Watch(3);
  EXPECT_EQ(free(), seats);
  door.offer.considered();
  live.Watch(3);
  EXPECT_EQ(free(), seats - 1);
  door.offer.refused();
  live.Watch(3);
  EXPECT_EQ(free(), seats);
  EXPECT_EQ(Count("BigStomachKing"), 0);
  EXPECT_EQ(GuestSvr::INSTANCE->GetAllKingTotalServeNum(), 0);
}

TEST_F(King, GivesBackWhatHeHasCostWhenHeIsNotLetIn) {
  Door door;
  const auto diamonds = [] { return UserSvr::INSTANCE->GetDiamond(); };
  const int before = diamonds();
  king.GenBigStomachKingBecauseBuy(20);
  door.offer.refused();
  EXPECT_EQ(diamonds(), before + 20);

  // The game is closed while he waits, and opened again.
  king.GenBigStomachKingBecauseBuy(20);
  king.Init();
  EXPECT_EQ(diamonds(), before + 40);
  door.offer.refused();
  EXPECT_EQ(diamonds(), before + 40);

  // What he keeps is forgotten by the next one.
  king.GenBigStomachKingBecauseBuy(20);
  door.offer.considered();
  door.offer.accepted();
  live.Watch(120);
  EXPECT_EQ(GuestSvr::INSTANCE->GetBuyKingTodayServeNum(), 1);
  king.GenBigStomachKingBecauseBuy();
  door.offer.refused();
  EXPECT_EQ(diamonds(), before + 40);
}

TEST_F(King, CountsAndPaysAllHoweverSoonTheGameIsLeft) {
  const auto earned = [] { return UserSvr::INSTANCE->GetTotalEarnCoin().value; };
  double first = 0;
  king.SwitchBigStomachKingCountDown(false);  // nobody comes by himself
  for (const double seconds : {100, 30, 1}) {
    const double before = earned();
    const int visits = GuestSvr::INSTANCE->GetBuyKingTodayServeNum();
    king.GenBigStomachKingBecauseBuy();
    EXPECT_EQ(GuestSvr::INSTANCE->GetBuyKingTodayServeNum(), visits + 1);
    live.Watch(seconds);
    RefreshEventHolder::ON_GAME_PAUSE.Invoke();
    const double paid = earned() - before;
    if (first == 0) first = paid;
    EXPECT_GT(paid, 0);
    EXPECT_NEAR(paid, first, first * 1e-9) << seconds;
    live.Watch(120);  // the player has come back
    EXPECT_EQ(earned() - before, paid) << seconds;
    EXPECT_FALSE(king.CheckHadBigStomachKing(-1));
  }
}

TEST_F(King, PaysWhatHeStillOwesAtTheNextStartAfterAKill) {
  std::vector<BigNumber> payments;
  UserEventHolder::ON_COIN_CHANGE.AddListener([&](BigNumber coin) { payments.push_back(coin); });
  king.GenBigStomachKingBecauseBuy();
  live.Watch(30);
  ASSERT_GT(payments.size(), 5u);
  ASSERT_LT(payments.size(), 40u);
  const auto restart = [&] {
    game.Kill();
    game.Start();
    SpecialGuestMgr::INSTANCE->Init();
    return UserSvr::INSTANCE->GetTotalEarnCoin().value;
  };
  const double all = payments.front().value * 40;
  EXPECT_NEAR(restart(), all, all * 1e-9);
  game.Play(10);  // until it is saved
  EXPECT_NEAR(restart(), all, all * 1e-9) << "he pays once";
}

TEST_F(King, IsServedAndTakenHomeHoweverOftenAllStandsStill) {
  int payments = 0;
  UserEventHolder::ON_COIN_CHANGE.AddListener([&](BigNumber) { ++payments; });
  king.GenBigStomachKingBecauseBuy();
  king.SwitchBigStomachKingCountDown(false);  // one is enough
  for (int pause = 0; pause < 400; ++pause) {
    live.Watch(0.3);
    live.Column().AllScenePause();
    const int before = payments;
    live.Watch(1);
    EXPECT_EQ(payments, before);
    live.Column().AllSceneRestore();
  }
  EXPECT_EQ(payments, 40);
  for (const char* type : {"BigStomachKing", "BigStomachKingWaiter", "MoveTrunk"}) EXPECT_EQ(Count(type), 0);
}

TEST_F(King, KeepsHisShowroomAliveUntilHeIsServed) {
  EXPECT_EQ(king.GenBigStomachKingBecauseBuy(), SUCCESS);
  live.Watch(10);
  Open(2);
  Open(3);
  live.LookAt(3);
  live.Watch(15);
  EXPECT_TRUE(live.Column().GetFacade(1));
  live.Watch(90);
  EXPECT_EQ(GuestSvr::INSTANCE->GetBuyKingTodayServeNum(), 1);
  EXPECT_FALSE(live.Column().GetFacade(1));
  EXPECT_EQ(Count("BigStomachKing"), 0);
  EXPECT_EQ(Count("BigStomachKingWaiter"), 0);
}

}  // namespace
}  // namespace Tamber
