/*
 * Loads small JSON tables into the accessors and checks their answers, above all at the edges:
 * unknown ids, levels out of range and empty lists. StoredTables replaces the loader that Init
 * reads through, so it has to be created before Init is called and to live until the loading is
 * done. Most accessors are local to their test, but the showrooms needed by the guests go into the
 * shared instance.
 */
#include <gtest/gtest.h>

#include "data/tables/fresh_line.h"
#include "data/tables/guest_config.h"
#include "data/tables/scene_config.h"
#include "data/tables/staff_config.h"
#include "data/tables/table_upgrade_config.h"
#include "data/tables/user_level_config.h"
#include "engine/platform/log.h"
#include "stored_tables.h"

namespace {

using namespace Tamber;

TEST(SceneConfigAccessor, KnowsTheNeighboursAndWhatOpensWhere) {
  // Showrooms 2 and 3 both list function 18, so a search for the lowest one has to choose.
  // Showroom 2 has two conditions with different keys, to show which of them is read as the user
  // level.
  StoredTables tables({{"config/scene", R"([{"id":1,"unlockFunctionList":[1,2]},
      {"id":2,"unlockFunctionList":[18],"unlockConditionList":[{"key":3,"level":9},{"key":1,"level":7}]},
      {"id":3,"unlockFunctionList":[18,24]}])"}});
  SceneConfigAccessor scenes;
  scenes.Init();
  EXPECT_EQ(scenes.GetPreSceneConfig(1), nullptr);
  EXPECT_EQ(scenes.GetNextSceneConfig(3), nullptr);
  // An id that is not in the table has no neighbours, even though lower ids exist.
  EXPECT_EQ(scenes.GetPreSceneConfig(9), nullptr);
  EXPECT_EQ(scenes.GetNextSceneConfig(1)->id, 2);
  EXPECT_EQ(scenes.GetPreSceneConfig(3)->id, 2);
  EXPECT_EQ(scenes.GetUnlockFunctionLowestLevelSceneConfig(FunctionTypeEnum::EXPLORE)->id, 2);
  EXPECT_FALSE(scenes.CheckSceneUnlockFunction(1, FunctionTypeEnum::EXPLORE));
  EXPECT_TRUE(scenes.CheckSceneUnlockFunction(2, FunctionTypeEnum::EXPLORE));
  EXPECT_FALSE(scenes.CheckSceneUnlockFunction(0, FunctionTypeEnum::TABLE));
  EXPECT_FALSE(scenes.CheckSceneUnlockFunction(3, FunctionTypeEnum::RACING_CAR));
  // Only the condition with key 1 gives the user level, hence 7 and not the 9 listed first.
  // Without conditions the answer is 0.
  EXPECT_EQ(scenes.GetSceneConfig(2)->GetUnlockNeedUserLevel(), 7);
  EXPECT_EQ(scenes.GetSceneConfig(3)->GetUnlockNeedUserLevel(), 0);
}

TEST(TableUpgradeConfig, TheFirstEntryIsNoStand) {
  // Each cost equals its index, so the results show which entry was read. Six entries make five
  // stands, and an index outside the list costs 0 instead of failing.
  TableUpgradeConfig stands{1, {0, 1, 2, 3, 4, 5}};
  EXPECT_EQ(stands.GetTotalTableCount(), 5);
  EXPECT_EQ(stands.GetUnlockCostCoin(5), 5);
  EXPECT_EQ(stands.GetUnlockCostCoin(6), 0);
  EXPECT_EQ(stands.GetUnlockCostCoin(-1), 0);
}

TEST(UserConfigAccessor, LevelsCountFromOne) {
  StoredTables tables({{"config/user_level", R"([{"exp":{"value":10}},{"exp":{"value":20}}])"}});
  UserConfigAccessor levels;
  levels.Init();
  EXPECT_EQ(levels.GetUserLevelConfig(0), nullptr);
  EXPECT_EQ(levels.GetUserLevelConfig(3), nullptr);
  // Level 2 is the second entry, with 20 to reach, and exactly 20 is enough. With two entries,
  // level 2 is also the highest.
  EXPECT_TRUE(levels.GetUserLevelConfig(2)->CanUpgrade(20));
  EXPECT_FALSE(levels.GetUserLevelConfig(2)->CanUpgrade(19));
  EXPECT_FALSE(levels.ReachMaxUserLevel(1));
  EXPECT_TRUE(levels.ReachMaxUserLevel(2));
}

TEST(Attributes, UpgradesAndTheirOrder) {
  StoredTables tables(
      {{"config/chef_attribute_upgrade", R"([
          {"id":1,"sceneId":1,"levelToUpgradeCostCoinList":[{"value":0},{"value":100},{"value":200}],
           "levelToAttributeList":[0,10,20,30]},
          {"id":2,"sceneId":1,"levelToUpgradeCostCoinList":[{"value":0},{"value":50}],"levelToAttributeList":[0,1,2]}])"},
       {"config/chef_attribute_upgrade_order", R"({"1":[{"levelIndex":1,"id":1},{"levelIndex":2,"id":2},
          {"levelIndex":3,"id":1}]})"}});
  ChefConfigAccessor chefs;
  chefs.Init();
  const auto* speed = chefs.GetChefAttributeUpgradeConfig(1, ChefAttributeIdEnum::BUILD_SPEED);
  ASSERT_TRUE(speed);
  EXPECT_EQ(chefs.GetChefAttributeUpgradeConfig(2, ChefAttributeIdEnum::BUILD_SPEED), nullptr);
  // Three costs make three levels. The cost is looked up by the current level, so level 2 pays 200
  // and level 3 has nothing left to pay. An attribute beyond the list gives the last one, 30.
  EXPECT_EQ(speed->GetMaxLevel(), 3);
  EXPECT_EQ(speed->GetUpgradeCostCoin(2), 200);
  EXPECT_EQ(speed->GetUpgradeCostCoin(3), 0);
  EXPECT_EQ(speed->GetAttribute(9), 30);
  // The levels of both upgrades in the showroom together: 3 + 2.
  EXPECT_EQ(chefs.GetCanUpgradeLevelNumberBySceneId(1), 5);

  // The number of open upgrades counts back from the end of the three steps. With 2 open, the
  // index is 3 - 2 = 1, which is step 2. Results outside the list are held at its ends: 9 open
  // gives the first step, 0 or -5 the last.
  const std::pair<int, int> stepsByOpenUpgrades[] = {{3, 1}, {2, 2}, {1, 3}, {0, 3}, {-5, 3}, {9, 1}};
  for (const auto& [open, step] : stepsByOpenUpgrades) {
    EXPECT_EQ(chefs.GetChefAttributeUpgradeOrderConfig(1, open)->levelIndex, step) << open;
  }
  EXPECT_EQ(chefs.GetChefAttributeUpgradeOrderConfig(7, 1), nullptr);

  // Created only now, so it holds just what the check itself reports. A table that fits together
  // logs nothing.
  LogRecord log;
  chefs.CheckConfig();
  EXPECT_TRUE(log.lines.empty());
}

TEST(GuestConfigAccessor, FindsCharactersAndDecorations) {
  StoredTables tables(
      {{"config/scene", R"([{"id":1},{"id":2}])"},
       {"config/guest_info", R"({"1":[],"2":[{"id":7,"nameId":"a"}],"3":[{"id":8,"nameId":"b"}]})"},
       {"config/guest_attribute_upgrade", "[]"},
       {"config/guest_attribute_upgrade_order", "{}"}});
  // The guests are not handed any showrooms, so the shared instance is loaded first, from the same
  // tables.
  SceneConfigAccessor::INSTANCE->Init();
  GuestConfigAccessor guests;
  guests.Init();
  EXPECT_EQ(guests.GetGuestInfoConfig(8)->nameId, "b");
  // Guest 8 exists, but under showroom 3, so asking for it within showroom 2 finds nothing.
  EXPECT_EQ(guests.GetGuestInfoConfig(2, 8), nullptr);
  // Names are matched with their case.
  EXPECT_EQ(guests.GetGuestInfoConfigByNameId("A"), nullptr);
  // An empty list gives null instead of a random pick. Asking up to showroom 2 leaves guest 7 as
  // the only choice, which makes the random result certain.
  EXPECT_EQ(guests.GetRanGuestInfoConfigBySceneId(1), nullptr);
  EXPECT_EQ(guests.GetRanGuestInfoConfigByHighestSceneId(1), nullptr);
  EXPECT_EQ(guests.GetRanGuestInfoConfigByHighestSceneId(2)->id, 7);
  EXPECT_EQ(guests.GetAllGuestInfoConfigByHighestSceneId(3).size(), 2u);

  EXPECT_EQ(guests.GetAllSceneDecorate(2).size(), 6u);
  EXPECT_EQ(guests.GetSceneDecorate(2, SceneDecoratePartEnum::GUEST_WAITER)->requireGuestLevel, 8);
  EXPECT_EQ(guests.GetSceneDecorate(2, SceneDecoratePartEnum::ARCH), nullptr);
}

TEST(WaiterConfigAccessor, WelcomesBelongToTheirShowroom) {
  StoredTables tables(
      {{"config/waiter_talk",
        R"({"welcomeList":[{"sceneId":2,"content":"hi"}],"goodbyeList":[{"sceneId":9,"content":"bye"}]})"}});
  WaiterConfigAccessor waiters;
  waiters.Init();
  // Welcomes are filtered by showroom. The goodbye is found without naming one, although its entry
  // says 9, and a list missing from the table gives null.
  EXPECT_EQ(waiters.GetRandomWaiterWelcomeTalkConfigList(1), nullptr);
  EXPECT_EQ(waiters.GetRandomWaiterWelcomeTalkConfigList(2)->content, "hi");
  EXPECT_EQ(waiters.GetRandomWaiterGoodbyeTalkConfigList()->content, "bye");
  EXPECT_EQ(waiters.GetRandomWaiterVipGoodbyeTalkConfigList(), nullptr);
}

TEST(FreshLine, ComesAgainOnlyAfterMostOthers) {
  struct Line {
    std::string content;
  };
  const std::vector<Line> lines{{"a"}, {"b"}, {"c"}, {"d"}, {"e"}, {"f"}, {"g"}, {"h"}, {"i"}};
  std::map<std::string, int> heardAt;
  // Turns start at 1 because the map creates unheard lines with 0. A line heard at turn 1 may come
  // again at turn 8 at the earliest.
  for (int turn = 1; turn <= 100; ++turn) {
    int& last = heardAt[DrawFreshLine(lines)->content];
    EXPECT_TRUE(last == 0 || turn - last > 6) << turn;
    last = turn;
  }
  // Seven lines in rotation would satisfy the distance too, so this makes sure that all nine are
  // drawn.
  EXPECT_EQ(heardAt.size(), lines.size());
  EXPECT_EQ(DrawFreshLine(std::vector<Line>()), nullptr);
}

}  // namespace
