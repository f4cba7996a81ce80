#include <gtest/gtest.h>

#include "scene/unlock/store_scene_condition_item.h"
#include "scene/unlock/store_scene_unlock_item.h"
#include "services/ad_platform_svr.h"
#include "services/store_scene_svr.h"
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

TEST(UnlockPanel, AsksForNoAdvertisementThatTheLastShowroomAskedFor) {
  HeadlessGame game;
  const LiveShowrooms live(game);
  const auto take = [&](int sceneId, bool isMet) {
    StoreSceneSvr::INSTANCE->unlockSceneForFree = isMet;
    auto* panel = ObjectMgr::instance->Get<StoreSceneUnlockItem>(&live.Column().GetObject());
    panel->Init(sceneId);
    return panel;
  };
  auto* first = take(2, true);
  EXPECT_TRUE(first->adBtn->IsSelfActive());
  first->Remove();
  game.Play(1);
  auto* second = take(3, false);
  EXPECT_EQ(second, first);
  EXPECT_FALSE(second->adBtn->IsSelfActive());
  EXPECT_TRUE(second->unlockBtn->GetObject().IsSelfActive());
}

TEST(UnlockPanel, AsksForNoAdvertisementOnceEnoughWereWatchedElsewhere) {
  HeadlessGame game;
  const LiveShowrooms live(game);
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  auto* panel = ObjectMgr::instance->Get<StoreSceneUnlockItem>(&live.Column().GetObject());
  panel->Init(2);
  for (const bool isMissingOne : {true, false}) {
    AdPlatformSvr::INSTANCE->AddAdCount();
    EXPECT_EQ(panel->adBtn->IsSelfActive(), isMissingOne);
    EXPECT_EQ(panel->unlockBtn->GetObject().IsSelfActive(), !isMissingOne);
  }
}

}  // namespace
}  // namespace Tamber
