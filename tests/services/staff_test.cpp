#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/tables/guest_config.h"
#include "data/tables/staff_config.h"
#include "services/chef_svr.h"
#include "services/guest_svr.h"
#include "services/task_achievement_svr.h"
#include "services/user_svr.h"
#include "services/waiter_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

using testing::ElementsAre;
using enum GuestAttributeIdEnum;
using enum WaiterAttributeIdEnum;
using enum ChefAttributeIdEnum;

constexpr int SCENE = 3;

GuestSvr& Guests() { return *GuestSvr::INSTANCE; }
WaiterSvr& Waiters() { return *WaiterSvr::INSTANCE; }
ChefSvr& Chefs() { return *ChefSvr::INSTANCE; }

void SetCoin(BigNumber coin) {
  UserSvr::INSTANCE->ReduceCoin(UserSvr::INSTANCE->GetCoin(), CoinReduceReasonEnum::UNKNOWN);
  UserSvr::INSTANCE->IncreaseCoin(coin, CoinIncreaseReasonEnum::CHEAT, false);
}

struct Upgrade {
  const char* name;
  std::function<bool()> buy;
  std::shared_ptr<int> level;
  std::vector<BigNumber> costs;
};

std::vector<Upgrade> AllUpgrades() {
  std::vector<Upgrade> all;
  const auto add = [&](const char* name, auto buy, const auto& data, const auto* row) {
    all.push_back({name, buy, {data, &data->level}, row->levelToUpgradeCostCoinList});
  };
  const auto* guests = GuestConfigAccessor::INSTANCE.Get();
  const auto* waiters = WaiterConfigAccessor::INSTANCE.Get();
  const auto* chefs = ChefConfigAccessor::INSTANCE.Get();
  add(
      "guest", [] { return Guests().UpgradeGuest(SCENE, WELCOME_SPEED); },
      Guests().GetGuestAttributeData(SCENE, WELCOME_SPEED),
      guests->GetGuestAttributeUpgradeConfig(SCENE, WELCOME_SPEED));
  for (const auto id : {MOVE_SPEED, WAITER_NUMBER}) {
    add(
        "waiter", [=] { return Waiters().UpgradeWaiter(SCENE, id); },
        Waiters().GetWaiterAttributeData(SCENE, id), waiters->GetWaiterAttributeUpgradeConfig(SCENE, id));
  }
  for (const auto id : {BUILD_SPEED, CHEF_NUMBER}) {
    add(
        "chef", [=] { return Chefs().UpgradeChef(SCENE, id); }, Chefs().GetChefAttributeData(SCENE, id),
        chefs->GetChefAttributeUpgradeConfig(SCENE, id));
  }
  return all;
}

TEST(Staff, LevelsAreSoldForTheirPriceUpToTheLast) {
  HeadlessGame game;
  int upgrades = 0;
  UpgradeBtnEventHolder::ON_STAFF_UPGRADE.AddListener([&] { ++upgrades; });
  int steps = 0;
  for (const Upgrade& upgrade : AllUpgrades()) {
    SCOPED_TRACE(upgrade.name);
    ASSERT_EQ(*upgrade.level, 1);
    const int highest = static_cast<int>(upgrade.costs.size());
    for (int level = 1; level < highest; ++level, ++steps) {
      const BigNumber cost = upgrade.costs[static_cast<std::size_t>(level)];
      SetCoin(cost - 1);
      EXPECT_FALSE(upgrade.buy());
      SetCoin(cost + 5);
      EXPECT_TRUE(upgrade.buy());
      EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), 5);
      EXPECT_EQ(*upgrade.level, level + 1);
    }
    SetCoin(1e30);
    EXPECT_FALSE(upgrade.buy());
    EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), 1e30);
    EXPECT_EQ(*upgrade.level, highest);
  }
  EXPECT_EQ(upgrades, steps);
  EXPECT_EQ(Guests().GetCanUpgradeLevelNumberBySceneId(SCENE), 0);
  EXPECT_EQ(Waiters().GetCanUpgradeLevelNumberBySceneId(SCENE), 0);
  EXPECT_TRUE(Guests().IsGuestReachMaxLevelBySceneId(SCENE));
  EXPECT_TRUE(Chefs().IsChefReachMaxLevelBySceneId(SCENE));
  Chefs().GetChefAttributeData(SCENE, CHEF_NUMBER)->level = 1;
  EXPECT_FALSE(Chefs().IsChefReachMaxLevelBySceneId(SCENE));
}

TEST(Staff, TheFirstShowroomTellsWhetherTheNextLevelCanBePaid) {
  HeadlessGame game;
  const BigNumber cost =
      GuestConfigAccessor::INSTANCE->GetGuestAttributeUpgradeConfig(1, WELCOME_SPEED)->GetUpgradeCostCoin(1);
  SetCoin(cost - 1);
  EXPECT_FALSE(Guests().HasFirstSceneCanUpgradeGuest());
  SetCoin(cost);
  EXPECT_TRUE(Guests().HasFirstSceneCanUpgradeGuest());
  Guests().GetGuestAttributeData(1, WELCOME_SPEED)->level = 1000;
  SetCoin(1e30);
  EXPECT_FALSE(Guests().HasFirstSceneCanUpgradeGuest());
}

TEST(Staff, UpgradesTellWhatTheShowroomMustChange) {
  HeadlessGame game;
  std::vector<std::string> events;
  const auto note = [&](const char* name) {
    return [&events, name](auto... numbers) {
      events.push_back(name);
      ((events.back() += " " + std::to_string(static_cast<int>(numbers))), ...);
    };
  };
  GuestEventHolder::ON_GUEST_UPGRADE.AddListener(note("guest"));
  GuestEventHolder::ON_NEW_SCENE_DECORATE_PART_UNLOCK.AddListener(note("decoration"));
  WaiterEvent::WAITER_SPEED_UPGRADE_EVENT.AddListener(note("waiter speed"));
  WaiterEvent::WAITER_NUM_UPGRADE_EVENT.AddListener(note("waiter number"));
  ChefEventHolder::CHEF_SPEED_UPGRADE_EVENT.AddListener(note("chef speed"));
  ChefEventHolder::CHEF_NUM_UPGRADE_EVENT.AddListener(note("chef number"));
  SetCoin(1e30);
  using enum SceneDecoratePartEnum;
  EXPECT_FALSE(Guests().CheckSceneDecoratePartUnlock(SCENE, LINE_UP_CARPET));
  EXPECT_TRUE(Guests().CheckSceneDecoratePartUnlock(SCENE, ARCH));
  for (const Upgrade& upgrade : AllUpgrades()) upgrade.buy();
  EXPECT_THAT(events, ElementsAre("decoration 3 1", "guest 3", "waiter speed 3", "waiter number 3",
                                  "chef speed 3 2", "chef number 3 2"));
  const auto counted = [](TaskAchievementCategoryEnum category, TaskAchievementConditionKeyEnum key) {
    return TaskAchievementSvr::INSTANCE->GetAchievementValue(category, key);
  };
  using enum TaskAchievementConditionKeyEnum;
  EXPECT_EQ(counted(TaskAchievementCategoryEnum::GUEST, UPGRADE_GUEST_LEVEL), 1);
  EXPECT_EQ(counted(TaskAchievementCategoryEnum::WAITER, UPGRADE_WAITER_LEVEL), 2);
  EXPECT_EQ(counted(TaskAchievementCategoryEnum::CHEF, UPGRADE_CHEF_LEVEL), 2);
  EXPECT_TRUE(Guests().CheckSceneDecoratePartUnlock(SCENE, LINE_UP_CARPET));
  EXPECT_FALSE(Guests().CheckSceneDecoratePartUnlock(SCENE, BIG_STOMACH_KING_WAITER));
}

TEST(Staff, LevelsSetTheRatesAndNoLevelIsBeyondTheLast) {
  HeadlessGame game;
  const auto rate = [](const auto* table) { return 1 + static_cast<float>(table->GetAttribute(1)) / 100; };
  EXPECT_FLOAT_EQ(
      Guests().GetGuestRefreshTimeSec(SCENE),
      10 / rate(GuestConfigAccessor::INSTANCE->GetGuestAttributeUpgradeConfig(SCENE, WELCOME_SPEED)));
  EXPECT_FLOAT_EQ(Waiters().GetWaiterMoveSpeed(SCENE),
                  rate(WaiterConfigAccessor::INSTANCE->GetWaiterAttributeUpgradeConfig(SCENE, MOVE_SPEED)));
  EXPECT_FLOAT_EQ(Chefs().GetChefBuildTimeSec(SCENE),
                  10 / rate(ChefConfigAccessor::INSTANCE->GetChefAttributeUpgradeConfig(SCENE, BUILD_SPEED)));
  EXPECT_EQ(Waiters().GetWaiterNumber(SCENE), 1);
  EXPECT_EQ(Chefs().GetAllUnlockSceneChefNumber(), 1);

  for (const Upgrade& upgrade : AllUpgrades()) *upgrade.level = 1000;
  const double guestPercent =
      GuestConfigAccessor::INSTANCE->GetGuestAttributeUpgradeConfig(SCENE, WELCOME_SPEED)->GetAttribute(1000);
  EXPECT_FLOAT_EQ(Guests().GetGuestRefreshTimeSec(SCENE), 1000 / (100 + static_cast<float>(guestPercent)));
  EXPECT_EQ(Chefs().GetChefNumber(SCENE), 4);
  EXPECT_EQ(Chefs().GetCanUpgradeLevelNumberBySceneId(SCENE), 0);
  SetCoin(1e30);
  for (const Upgrade& upgrade : AllUpgrades()) EXPECT_FALSE(upgrade.buy());
}

TEST(Staff, DamagedRecordsAndUnknownShowroomsDoNoHarm) {
  HeadlessGame game;
  LocalStorageMgr::INSTANCE->SaveStr(
      StorageKeyConfig::WAITER,
      R"({"attributeDataList":[null,{"sceneId":1,"id":1,"level":-7},{"sceneId":99,"id":1,"level":3}]})");
  LocalStorageMgr::INSTANCE->SaveStr(
      StorageKeyConfig::GUEST,
      R"({"attributeDataList":[null],"buyKingTodayServeNum":-50,"todayFirstMillisecond":)" +
          std::to_string(DateUtil::GetTodayFirstMillisecond()) + "}");
  game.Kill();
  game.Start();
  EXPECT_EQ(Waiters().GetWaiterAttributeData(1, MOVE_SPEED)->level, 1);
  EXPECT_EQ(Guests().GetBuyKingTodayRemainNum(), 50);
  SetCoin(1e30);
  EXPECT_EQ(Waiters().GetWaiterAttributeData(99, MOVE_SPEED), nullptr);
  EXPECT_FALSE(Waiters().UpgradeWaiter(99, MOVE_SPEED));
  EXPECT_FALSE(Guests().UpgradeGuest(SCENE, WAITING_QUEUE));
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), 1e30);
  EXPECT_FLOAT_EQ(Waiters().GetWaiterMoveSpeed(99), 1);
  EXPECT_EQ(Waiters().GetCanUpgradeLevelNumberBySceneId(99), 0);
}

TEST(Guests, ComeFromOlderShowroomsMoreAndMore) {
  HeadlessGame game;
  dice.Seed(1);
  for (const auto& [sceneId, share] :
       std::map<int, double>{{1, 0}, {2, 0.1}, {5, 0.4}, {7, 0.6}, {10, 0.6}}) {
    constexpr int GUESTS = 4000;
    int old = 0;
    for (int i = 0; i < GUESTS; ++i) {
      const auto guest = Guests().CreateSmallDishGuest(sceneId);
      const GuestInfoConfig* role = GuestConfigAccessor::INSTANCE->GetGuestInfoConfig(guest->roleId);
      ASSERT_TRUE(role && role->sceneId <= sceneId);
      old += role->sceneId < sceneId;
      Guests().SmallDishGuestRemove(sceneId, guest);
    }
    EXPECT_NEAR(old / double{GUESTS}, share, 0.03) << sceneId;
  }
  EXPECT_TRUE(Guests().data.guestSceneDataMap[1].empty());
  Guests().SmallDishGuestRemove(4, std::make_shared<GuestData>());
}

TEST(Guests, StandBesideNoTwinsInLine) {
  constexpr std::size_t IN_LINE = 6, PRESENT = 18;
  HeadlessGame game;
  dice.Seed(1);
  for (int sceneId = 1; sceneId <= 10; ++sceneId) {
    const auto& guests = Guests().data.guestSceneDataMap[sceneId];
    int last = 0;
    for (int i = 0; i < 500; ++i) {
      if (guests.size() >= IN_LINE) guests[guests.size() - IN_LINE]->state = GuestStateEnum::GO_TO_SEAT;
      if (guests.size() == PRESENT) Guests().SmallDishGuestRemove(sceneId, guests.front());
      const auto guest = Guests().CreateSmallDishGuest(sceneId);
      guest->state = GuestStateEnum::LINE_UP;
      ASSERT_NE(guest->roleId, std::exchange(last, guest->roleId)) << sceneId << " " << i;
    }
  }
}

TEST(Kings, ComeLessAndLessOftenInADay) {
  HeadlessGame game;
  using enum BigStomachKingAppearReasonEnum;
  EXPECT_TRUE(Guests().GetBigStomachKingServeFree());
  for (const int spaceMs : {120000, 180000, 240000, 360000, 480000, 600000, 720000, 720000}) {
    EXPECT_EQ(Guests().GetCountDownKingGenSpaceMs(), spaceMs);
    Guests().AddBigStomachKingServeNum(COUNT_DOWN);
  }
  EXPECT_EQ(Guests().GetCountDownKingGenSpaceMs(), 604800000);
  EXPECT_EQ(Guests().GetCountDownKingTodayRemainNum(), 0);
  for (const int diamonds : {0, 0, 0, 0, 0, 0, 20, 20}) {
    EXPECT_EQ(Guests().GetBuyCostDiamond(), diamonds);
    Guests().AddBigStomachKingServeNum(BUY);
  }
  game.Play(12 * 3600);
  EXPECT_EQ(Guests().GetCountDownKingGenSpaceMs(), 120000);
  EXPECT_EQ(Guests().GetBuyCostDiamond(), 0);
  EXPECT_EQ(Guests().GetAllKingTotalServeNum(), 16);
  EXPECT_FALSE(Guests().GetBigStomachKingServeFree());
}

TEST(Kings, AreStillCountedAfterACrash) {
  HeadlessGame game;
  game.Play(60);
  Guests().AddBigStomachKingServeNum(BigStomachKingAppearReasonEnum::BUY);
  game.Play(60);
  game.Kill();
  game.Start();
  EXPECT_EQ(Guests().GetBuyKingTodayServeNum(), 1);
  game.StayAway(86400);
  EXPECT_EQ(Guests().GetBuyKingTodayServeNum(), 0);
  EXPECT_EQ(Guests().GetBuyKingTotalServeNum(), 1);
}

}  // namespace
}  // namespace Tamber
