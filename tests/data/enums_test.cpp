#include <gtest/gtest.h>

#include "data/enums/application_enums.h"
#include "data/enums/car_model_enums.h"
#include "data/enums/easter_egg_enums.h"
#include "data/enums/economy_enums.h"
#include "data/enums/feature_enums.h"
#include "data/enums/function_type_enum.h"
#include "data/enums/item_enums.h"
#include "data/enums/person_enums.h"
#include "data/enums/racing_enums.h"
#include "data/enums/showroom_enums.h"
#include "data/enums/task_achievement_enums.h"
#include "data/enums/tutorial_enums.h"
#include "engine/platform/log.h"
#include "framework/localization_mgr.h"
#include "framework/sorting_layer_enum.h"

namespace {

using namespace Tamber;

// What follows a gap is what a slip of the pen would shift, and stored numbers with it.
TEST(Enums, KeepTheirStoredNumbers) {
  const std::pair<int, int> cases[] = {
      {int(ItemTypeEnum::CAR), 3},
      {int(ItemTypeEnum::SCENE_PRAISE), 7},
      {int(ItemTypeEnum::TEST_DRIVE_ROAD), 14},
      {int(ItemTypeEnum::AFTER_SELL_WASH_PROP), 22},
      {int(ItemTypeEnum::RACING_TROPHY), 33},
      {int(ItemTypeEnum::RACING_CAR_PART), 36},
      {int(ItemTypeEnum::BUFF_EFFECT), 101},
      {int(CheapestCostTypeEnum::UPGRADE_TABLE_LEVEL), 9},
      {int(FunctionTypeEnum::LARGE_DEMAND_GUEST), 13},
      {int(FunctionTypeEnum::RACING_CAR), 29},
      {int(BuffTypeEnum::PERMANENT_SKIP_AD), 502},
      {int(GlobalBuffTypeEnum::SECRETARY), 1002},
      {int(ArenaTypeEnum::CIRCLE_ARENA), 4},
      {int(ArenaTypeEnum::ROCKET_ARENA), 16},
      {int(ReputationChangeReasonEnum::TEST_DRIVE_CHOOSE_RIGHT_ITEM), 1012},
      {int(EasterEggClueTypeEnum::FINISH_TARGET_TALK), 11},
      {int(EasterEggClueItemEnum::SCENE_5_BALLOON_PEOPLE), 20},
      {int(EasterEggClueItemEnum::SCENE_10_ENGINEER_DISPLAY), 54},
      {int(TaskAchievementCategoryEnum::AD), 17},
      {int(TaskAchievementConditionKeyEnum::SERVE_NORMAL_GUEST), 9},
      {int(TaskAchievementConditionKeyEnum::WATCH_AD_NUM), 27},
      {int(TutorialPositionEnum::RACING_CONTEST_FAIL_TIP_UPGRADE_CAR_2), 23},
      {int(SortingLayerEnum::WINDOW_EFFECT), 8},
  };
  for (const auto& [number, stored] : cases) EXPECT_EQ(number, stored);
}

TEST(Enums, GiveLanguageKeys) {
  const std::pair<std::string, std::string> cases[] = {
      {FunctionTypeHelper::GetFunctionNameKey(19), "story_friend_circle"},
      {FunctionTypeHelper::GetFunctionNameKey(13), "function_big_stmochking"},
      {CarModelObtainMethodEnumExtension::GetMethodNameKey(CarModelObtainMethodEnum::EXPLORE),
       "function_explore"},
      {CarModelGroupIdEnumExtension::GetGroupNameKey(CarModelGroupIdEnum::NONE), "car_group_name_0"},
      {EasterEggClueItemEnumExtension::GetNameKey(EasterEggClueItemEnum::SCENE_5_BALLOON_PEOPLE),
       "easter_egg_clue_item_20"},
      {RacingRoadTypeEnumHelper::GetName(RacingRoadTypeEnum::RACING_ROAD), "racing_contest_road_saidao"},
      {DishCategoryEnumHelper::GetDishCategoryName(DishCategoryEnum::D), "feature_dish_category_jydf"},
      {SortingLayerEnumUtil::GetName(SortingLayerEnum::FOR_GROUND), "Forground"},
      {SortingLayerEnumUtil::GetName(SortingLayerEnum::WINDOW_EFFECT), "WindowEffect"},
  };
  for (const auto& [key, expected] : cases) EXPECT_EQ(key, expected);
}

TEST(Enums, RefuseOrReportWhatHasNoText) {
  EXPECT_THROW(FunctionTypeHelper::GetFunctionNameKey(11), std::invalid_argument);
  EXPECT_THROW(FunctionTypeHelper::GetFunctionNameKey(FunctionTypeEnum::HANDBOOK), std::invalid_argument);
  EXPECT_THROW(SkeletonNameHelper::GetArmatureName(SkeletonArmatureNameEnum(7)), std::invalid_argument);

  LocalizationMgr::INSTANCE->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  LogRecord log;
  EXPECT_EQ(BigStomachKingGenResultEnumUtil::GetShowStr(BigStomachKingGenResultEnum::FAIL_STORE_SCENE_PAUSE),
            "大土豪正在休息，请稍后再试！(1005)");
  EXPECT_EQ(DishCategoryEnumHelper::TransDishCategoryEnumToAttributeIdEnum(DishCategoryEnum(10)),
            AttributeIdEnum::NORMAL_DISH_PROFIT);
  EXPECT_EQ(RacingAttributeTypeEnumHelper::GetName(RacingAttributeTypeEnum(5)), "");
  EXPECT_EQ(SortingLayerEnumUtil::GetName(SortingLayerEnum(9)), "");
  EXPECT_EQ(log.lines, (std::vector<std::string>{"生成大土豪失败.1005", "不支持转换的菜品类型：10",
                                                 "unknown load type:5", "unknown layer:9"}));
  ForgetInstances();
}

}  // namespace
