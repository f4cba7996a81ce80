#include <gtest/gtest.h>

#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/tables/main_config_accessor.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "home/left_menu/left_menu_button_collection.h"
#include "services/bank_svr.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"

namespace Tamber {
namespace {

class LeftMenu : public testing::Test {
 protected:
  LeftMenu() {
    EnableLog(false);
    MainConfigAccessor::INSTANCE->Init();
    TaskAchievementSvr::INSTANCE->data.taskDataList = {std::make_shared<TaskAchievementData>()};
    menu = Instantiate<LeftMenuButtonCollection>("Prefab/Home/LeftMenu");
    menu->Init();
  }
  ~LeftMenu() override {
    ForgetGlobalListeners();
    ForgetInstances();
    EnableLog(true);
  }

  void SetNotices(bool task, bool bank) {
    using enum TaskAchievementStateEnum;
    TaskAchievementSvr::INSTANCE->data.taskDataList[0]->state = task ? FINISH : UNFINISHED;
    BankSvr::INSTANCE->data.resWatchAdCount = bank ? 1000 : 0;
    BankEventHolder::ON_BANK_RES_AD_COUNT_CHANGE.Invoke();
  }

  // A letter for each button from the left: plain, Locked, with a dot, or hidden; and ! for the arrow's dot.
  std::string Look() const {
    std::string look;
    for (const auto* button : {&menu->taskBtn, &menu->bankBtn, &menu->carModelBtn, &menu->afterSellBtn}) {
      look += "+L-."[static_cast<int>((*button)->GetState())];
    }
    return look + (menu->foldBtnRedDotImage->IsActive() ? "!" : "");
  }

  World world;
  LeftMenuButtonCollection* menu = nullptr;
};

TEST_F(LeftMenu, ShowsWhatIsOpenAndWhereSomethingWaits) {
  EXPECT_EQ(Look(), "++LL");
  SetNotices(true, true);
  EXPECT_EQ(Look(), "..LL");
  SetNotices(false, false);
  StoreSceneSvr::INSTANCE->data.highestLevelSceneId = 10;
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.Invoke(10);
  EXPECT_EQ(Look(), "++++");
}

TEST_F(LeftMenu, KeepsTheMostUrgentButtonWhenItIsFolded) {
  menu->FoldBtnClick();
  EXPECT_EQ(Look(), "-+--");
  SetNotices(true, false);
  EXPECT_EQ(Look(), ".---");
  SetNotices(true, true);
  EXPECT_EQ(Look(), "-.--!");
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.Invoke(2);
  EXPECT_EQ(Look(), "-.--!");
  EXPECT_EQ(menu->GetCarModelBtnPos(), Vec2(menu->foldBtnImg->GetObject().Position()));
  menu->FoldBtnClick();
  EXPECT_EQ(Look(), "..LL");
  EXPECT_EQ(menu->GetCarModelBtnPos(), Vec2(menu->carModelBtn->GetObject().Position()));
}

TEST_F(LeftMenu, CoversItsShelfUntilItIsFolded) {
  const Vec2 last = menu->afterSellBtn->GetObject().Position();
  world.Frame(0.5);
  EXPECT_TRUE(menu->IsBlockByUIByUIPos(last));
  EXPECT_FALSE(menu->IsBlockByUIByUIPos(last + Vec2{0, 100}));
  EXPECT_GT(menu->GetMostRightX(), last.x);
  menu->FoldBtnClick();
  EXPECT_FALSE(menu->IsBlockByUIByUIPos(last));
}

}  // namespace
}  // namespace Tamber
