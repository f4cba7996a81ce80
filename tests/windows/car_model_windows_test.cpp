#include "data/constants/ad_names.h"
#include "data/tables/ad_config.h"
#include "services/ad_control_svr.h"
#include "services/car_model_svr.h"
#include "services/user_svr.h"
#include "shell/game_tips_toast.h"
#include "windows/car_model/car_model_detail_window.h"
#include "windows/car_model/car_model_dispatch_success_info_window.h"
#include "windows/car_model/car_model_unlock_window.h"
#include "windows/car_model/car_model_upgrade_window.h"
#include "windows/car_model/car_model_window.h"
#include "windows/car_model/car_model_window_queue_mgr.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

// Each window of the queue by its first letter, with the name of the model, and what a tap leaves open.
TEST_F(WindowTest, NewCarModelsAreIntroducedOneAfterAnotherAndThenTheirStars) {
  const auto& all = CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig();
  const auto show = [] {
    const auto& windows = WindowMgr::instance->GetShowingWindowList();
    return windows.empty() ? std::string() : std::string(windows.back()->GetKind().type->name);
  };
  CarModelSvr::INSTANCE->AddCarModelNumber(all[0].id, 1, true);
  CarModelWindowQueueMgr::ResetCarModel();
  CarModelWindowQueueMgr::StartCarModelUnlockAndUpgradeQueue();
  EXPECT_TRUE(WindowMgr::instance->NoWindow());

  CarModelSvr::INSTANCE->AddCarModelNumber(all[0].id, all[0].GetUpgradeNeedTotalNumber(3), true);
  CarModelSvr::INSTANCE->AddCarModelNumber(all[1].id, 1, true);
  CarModelSvr::INSTANCE->AddCarModelNumber(all[2].id, 1, true);
  const std::vector<int> waiting{all[1].id, all[2].id, all[0].id};
  for (int i = 0; i < 2; ++i) EXPECT_EQ(CarModelWindowQueueMgr::GetHadShowWindowCarModelList(), waiting);
  CarModelWindowQueueMgr::StartCarModelUnlockAndUpgradeQueue();
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(show(), "CarModelUnlockWindow");
    game.Play(0.5);
    EXPECT_TRUE(Tap("maskBtn"));
    game.Play(0.4);
    EXPECT_TRUE(WindowMgr::instance->NoWindow()) << "the model is on its way";
    game.Play(2);
  }
  EXPECT_EQ(show(), "CarModelUpgradeWindow");
  Tap("tapArea");
  game.Play(1);
  EXPECT_FALSE(WindowMgr::instance->NoWindow()) << "the stars are still to land";
  game.Play(4);
  Tap("tapArea");
  game.Play(3);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
}

TEST_F(WindowTest, TheFreeUpgradeIsGreyWhileTheDayHasNoAdvertisementLeft) {
  constexpr int COSTS_DIAMONDS = 10;
  constexpr double UNTIL_TOMORROW = 13 * 3600;
  const auto& config = CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig().front();
  CarModelSvr::INSTANCE->AddCarModelNumber(config.id, 1, false);
  CarModelSvr::INSTANCE->GetCarModelData(config.id)->level = COSTS_DIAMONDS;
  UserSvr::INSTANCE->data.level = COSTS_DIAMONDS + 1;
  WindowMgr::instance->Show<CarModelDetailWindow>(1)->Init(config);
  EXPECT_FALSE(Tap("noAdBtn"));
  for (int left = AdControlConfigAccessor::INSTANCE->GetMaxDailyTotalWatchAdCount(); left > 0; --left) {
    AdControlSvr::INSTANCE->AddRewardAdCount(RewardAdControlName::UNLOCK_TABLE);
  }
  EXPECT_TRUE(Tap("noAdBtn"));
  game.Pause(UNTIL_TOMORROW);
  game.Play(1);
  EXPECT_FALSE(Tap("noAdBtn"));
  EXPECT_TRUE(Tap("adBtn"));
  EXPECT_EQ(CarModelSvr::INSTANCE->GetCarModelData(config.id)->level, COSTS_DIAMONDS + 1);
}

TEST_F(WindowTest, WhatSentModelsChangeIsToldInWholePercents) {
  struct Case {
    double before, after;
    const char* change;
  };
  for (const Case& c :
       {Case{100, 112.9, "+12%"}, Case{100, 129, "+29%"}, Case{100, 95, "-5%"}, Case{0, 7, "+0%"}}) {
    auto* window = WindowMgr::instance->Show<CarModelDispatchSuccessInfoWindow>(1);
    window->Init({1201}, c.before, c.after);
    EXPECT_EQ(window->dispatchEarningChangeText->text, c.change);
    window->Remove();
  }
}

TEST_F(WindowTest, TheCollectionSaysWhereToLookAndBurstsWhenAGroupIsComplete) {
  auto* window = WindowMgr::instance->Show<CarModelWindow>(1);
  game.Play(1);
  CarModelWindow::ShowUnlockTipsToast();
  EXPECT_TRUE(WindowMgr::instance->GetObject().GetBelow<GameTipsToast>());
  bool isOver = false;
  window->GetObject().GetBelow<CollectRewardBuffFx>()->PlayExplosionFx([&] { isOver = true; });
  game.Play(0.2, HeadlessGame::SMOOTH);
  EXPECT_FALSE(isOver);
  game.Play(0.2, HeadlessGame::SMOOTH);
  EXPECT_TRUE(isOver);
}

}  // namespace
}  // namespace Tamber
