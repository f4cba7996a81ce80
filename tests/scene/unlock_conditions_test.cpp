#include <gtest/gtest.h>

#include "scene/unlock/store_scene_condition_item.h"
#include "shell/object_mgr.h"
#include "simulation/live/live_showrooms.h"

namespace Tamber {
namespace {

TEST(UnlockConditions, SayHowFarThePlayerIs) {
  HeadlessGame game;
  const LiveShowrooms live(game);
  auto& row = *ObjectMgr::instance->Get<StoreSceneConditionItem>(&live.Column().GetObject());
  using enum SceneUnlockConditionKeyEnum;
  struct {
    SceneUnlockConditionConfig condition;
    const char *content, *progress;
  } const cases[] = {
      {{.key = USER_LEVEL, .description = "store_scene_unlock_user_level", .value = 0, .totalProgress = 7},
       "店长等级",
       "(<color=#ff6a5f>1</color>/7)"},
      {{.key = USER_LEVEL, .description = "store_scene_unlock_user_level", .value = 0, .totalProgress = 1},
       "店长等级",
       "(1/1)"},
      {{.key = DISH_LEVEL,
        .description = "store_scene_unlock_car_level",
        .number = 5,
        .level = 9,
        .value = 0,
        .totalProgress = 5},
       "升到9级的车",
       "(<color=#ff6a5f>0</color>/5)"},
      {{.key = HIGHEST_STORE_SCENE_EARNING,
        .description = "store_scene_unlock_earning",
        .value = 50100000,
        .totalProgress = 1},
       "一分钟赚到50.1m",
       "(<color=#ff6a5f>0</color>/1)"},
      {{.description = "store_scene_unlock_no_condition", .value = 0}, "随时可以开张", ""},
  };
  for (const auto& [condition, content, progress] : cases) {
    row.Init(2, condition);
    EXPECT_EQ(row.contentText->text, content);
    EXPECT_EQ(row.progressText->text, progress);
  }
}

}  // namespace
}  // namespace Tamber
