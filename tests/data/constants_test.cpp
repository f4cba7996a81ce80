#include <gtest/gtest.h>

#include "data/constants/application_module_config.h"
#include "data/constants/camera_module_config.h"
#include "data/constants/decorate_item_ani_module_config.h"
#include "data/constants/feature_module_config.h"
#include "data/constants/hot_sell_module_config.h"
#include "data/constants/offline_earning_module_config.h"
#include "data/constants/racing_module_config.h"
#include "data/constants/reward_coin_module_config.h"
#include "data/constants/rocket_scene_module_config.h"
#include "data/constants/share_module_config.h"
#include "data/constants/special_guest_module_config.h"
#include "data/constants/staff_module_config.h"
#include "data/constants/table_module_config.h"
#include "data/constants/user_module_config.h"
#include "engine/platform/application.h"
#include "support/temporary_folder.h"

namespace {

using namespace Tamber;

TEST(Constants, FlickThrowsTheCamera) {
  struct Case {
    std::int64_t ms;
    float moved, expected;
  };
  const Case cases[] = {{200, 3, 15}, {200, 5, 18.6368f}, {200, -5, -18.6368f},
                        {1200, 3, 3}, {200, 0.4f, 0.4f},  {0, 0.6f, 18.6368f}};
  for (const Case& c : cases) {
    EXPECT_FLOAT_EQ(CameraVerticalModuleConfig::GetFitChangeDis(c.ms, c.moved), c.expected)
        << c.ms << " " << c.moved;
  }
  EXPECT_FLOAT_EQ(CameraHorizontalModuleConfig::GetFitChangeDis(100, 1), 3);
}

// Levels, stages and counts past either end of their lists.
TEST(Constants, ListsHoldAtTheirEnds) {
  const std::pair<double, double> cases[] = {
      {TableModuleConfig::GetCarVersionByStageId(9), 3},
      {TableModuleConfig::GetCarVersionByStageId(3), 2},
      {TableModuleConfig::GetCarUpgradeArenaLevelByStageId(1), 1},
      {TableModuleConfig::GetCarUpgradeArenaLevelByStageId(2), 2},
      {RocketSceneModuleConfig::GetRocketIdByLaunchNum(7), 36},
      {HotSellModuleConfig::GetUpgradeDurationTime(25), 60},
      {HotSellModuleConfig::GetUpgradeDurationTimeCostDiamond(25), 3000},
      {HotSellModuleConfig::GetUpgradeDurationTimeCostDiamond(-3), 100},
      {OfflineEarningModuleConfig::GetOfflineMaxEffectHour(40), 12},
      {OfflineEarningModuleConfig::GetOfflineMaxEffectSecond(1), 12600},
      {BigStomachKingModuleConfig::GetGenSpaceMs(0), 120000},
      {BigStomachKingModuleConfig::GetGenSpaceMs(6), 720000},
      {BigStomachKingModuleConfig::GetGenSpaceMs(7), 720000},
      {BigStomachKingModuleConfig::GetGenSpaceMs(8), 604800000},
      {BigStomachKingModuleConfig::GetBuyKingCostDiamond(5), 0},
      {BigStomachKingModuleConfig::GetBuyKingCostDiamond(6), 20},
      {ItemNotEnoughModuleConfig::GetRewardCoinEarningSecondByRewardNum(0), 300},
      {ItemNotEnoughModuleConfig::GetRewardCoinEarningSecondByRewardNum(8), 300},
      {ItemNotEnoughModuleConfig::GetRewardCoinEarningSecondByRewardNum(9), 240},
      {ExploreModuleConfig::GetUpgradeRewardCoinCostDiamond(0), 100},
      {ExploreModuleConfig::GetUpgradeRewardCoinCostDiamond(19), 3000},
      {ExploreModuleConfig::GetUpgradeRewardCoinProfit(0), 0},
      {AdPeopleModuleConfig::GetUpgradeRewardCoinProfit(1), 10},
      {AdPeopleModuleConfig::GetUpgradeRewardCoinProfit(20), 200},
      {RacingModuleConfig::GetSliderMoveTimeTimeByDifficulty(3), 1},
  };
  for (std::size_t i = 0; i < std::size(cases); ++i)
    EXPECT_EQ(cases[i].first, cases[i].second) << "case " << i;
  EXPECT_EQ(ChefModuleConfig::GetChefTableSpriteOffsetPos(0), Vec3(0, 0));
  EXPECT_EQ(ChefModuleConfig::GetChefTableSpriteOffsetPos(12), Vec3(0.414f, 0.263f));

  LogRecord log;
  EXPECT_EQ(ExploreModuleConfig::GetUpgradeRewardCoinCostDiamond(20), 3000);
  EXPECT_TRUE(log.Has("invalid level:21"));
  EXPECT_TRUE(ExploreModuleConfig::CheckRewardCoinLevelReachMax(20));
  EXPECT_FALSE(ExploreModuleConfig::CheckRewardCoinLevelReachMax(19));
}

TEST(Constants, SeatsAreNumberedThroughAllTables) {
  const int cases[][3] = {{1, 1, 1}, {16, 1, 16}, {17, 2, 1}, {0, -1, -1}};
  for (const auto& [seat, table, order] : cases) {
    int tableId = 0, seatOrder = 0, seatId = 0;
    TableModuleConfig::SeatIdToTableIdAndSeatOrderInTable(seat, tableId, seatOrder);
    EXPECT_EQ(tableId, table);
    EXPECT_EQ(seatOrder, order);
    if (seat == 0) continue;
    TableModuleConfig::TableIdAndSeatOrderInTableToSeatId(table, order, seatId);
    EXPECT_EQ(seatId, seat);
  }
}

TEST(Constants, StandsPlaceTheirCars) {
  EXPECT_EQ(TableModuleConfig::GetCarModelOffsetPos(ArenaTypeEnum::CIRCLE_ARENA, 4), Vec3(0.777f, 0.777f));
  EXPECT_EQ(TableModuleConfig::GetCarModelOffsetPos(ArenaTypeEnum::CIRCLE_ARENA, 0), Vec3(0.777f, 0.42f));
  EXPECT_EQ(TableModuleConfig::GetHarassGuestOffsetPos(ArenaTypeEnum::FLY_ARENA_LONG, 2), Vec3(-0.4f, -0.2f));
  EXPECT_EQ(TableModuleConfig::GetShowStandOffsetPosByStageId(ArenaTypeEnum::CIRCLE_ARENA, 4),
            Vec2(0, 0.95f));
  EXPECT_EQ(TableModuleConfig::GetCarClickMaskOffsetByStageId(ArenaTypeEnum::SHIP_ARENA_MIDDLE),
            Vec2(0, 0.4f));
}

TEST(Constants, NameAnimations) {
  const std::pair<std::string, std::string> cases[] = {
      {TableAniModuleConfig::GetArenaArmatureName(6, 4), "6_showstand3"},
      {RocketSceneModuleConfig::GetRocketUpgradeAnim(0, 8), "class5_6"},
      {RocketSceneModuleConfig::GetRocketStopAnim(1, 10), "class10_stop"},
      {DecorateItemAniModuleConfig::GetArmatureName(4, SceneDecoratePartEnum::LINE_UP_CARPET),
       "line_up_carpet_2"},
      {DecorateItemAniModuleConfig::GetArmatureName(4, SceneDecoratePartEnum::ARCH), "archway_4"},
      {DecorateItemAniModuleConfig::GetArmatureName(4, SceneDecoratePartEnum::GUEST_WAITER), ""},
  };
  for (const auto& [name, expected] : cases) EXPECT_EQ(name, expected);
  EXPECT_FALSE(RocketSceneModuleConfig::NeedShowUpgradeAnim(0, 8));
  EXPECT_TRUE(RocketSceneModuleConfig::NeedShowUpgradeAnim(1, 8));
}

TEST(Constants, SliderGrades) {
  const std::pair<float, RacingGradeEnum> cases[] = {
      {0.9f, RacingGradeEnum::BAD},      {0.6f, RacingGradeEnum::NORMAL}, {0.45f, RacingGradeEnum::GOOD},
      {0.52f, RacingGradeEnum::PERFECT}, {0.275f, RacingGradeEnum::BAD},  {0.2751f, RacingGradeEnum::NORMAL},
      {0.5f, RacingGradeEnum::PERFECT},  {-0.1f, RacingGradeEnum::BAD}};
  LogRecord log;
  for (const auto& [value, grade] : cases)
    EXPECT_EQ(RacingModuleConfig::GetGradeBySliderValue(value), grade) << value;
  EXPECT_EQ(log.lines.size(), 1u);
}

TEST(Constants, LevelsThatOfferAnAdvertisement) {
  for (int level : {10, 20, 25}) EXPECT_TRUE(UserModuleConfig::ShouldShowAdBtn(level)) << level;
  for (int level : {5, 7, 15}) EXPECT_FALSE(UserModuleConfig::ShouldShowAdBtn(level)) << level;
}

TEST(Constants, SettingsComeFromTheDataFolderAndKeepTheirSecret) {
  const TemporaryFolder folder;
  application.dataFolder = folder.path;
  const auto write = [&](const char* text) { folder.Write("settings.json", text); };
  LogRecord log;

  write(R"({"serverDomain":"https://here/service","shareUrl":"https://here/share"})");
  LoadSettings();
  EXPECT_EQ(ServerModuleConfig::COMMON_SERVER_DOMAIN, "https://here/service");
  EXPECT_EQ(ShareModuleConfig::SHARE_INFO().url, "https://here/share");
  EXPECT_TRUE(log.lines.empty());

  write(R"({"serverAppSecret":[4711]})");
  LoadSettings();
  EXPECT_EQ(ServerModuleConfig::COMMON_SERVER_DOMAIN, "https://here/service");
  EXPECT_EQ(log.lines.size(), 1u);
  EXPECT_FALSE(log.Has("4711"));
}

}  // namespace
