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
    SceneUnlockConditionKeyEnum key;
    int total;
    const char* progress;
  } const cases[] = {{USER_LEVEL, 7, "(<color=#ff6a5f>1</color>/7)"},
                     {USER_LEVEL, 1, "(1/1)"},
                     {DISH_LEVEL, 5, "(<color=#ff6a5f>0</color>/5)"},
                     {HIGHEST_STORE_SCENE_EARNING, 1, "(<color=#ff6a5f>0</color>/1)"},
                     {UNSET, 0, ""}};
  for (const auto& [key, total, progress] : cases) {
    row.Init(2, {.key = key, .description = "", .level = 9, .value = 1e6, .totalProgress = total});
    EXPECT_EQ(row.progressText->text, progress);
  }
}

}  // namespace
}  // namespace Tamber
