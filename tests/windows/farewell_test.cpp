#include "services/user_svr.h"
#include "windows/scene_unlock/scene_total_window.h"
#include "windows/scene_unlock/scene_upgrade_ani_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

TEST_F(WindowTest, FarewellPaysAtOnceAndOnceMoreForAnAdvertisement) {
  for (const bool watches : {false, true}) {
    const BigNumber atFirst = UserSvr::INSTANCE->GetCoin();
    auto* window = WindowMgr::instance->Show<SceneUpgradeAniWindow>(1);
    window->Init(2);
    EXPECT_EQ(UserSvr::INSTANCE->GetCoin() > atFirst, !watches) << "a showroom's rewards are paid once";
    game.Play(1);
    EXPECT_FALSE(Tap("sureButton"));
    EXPECT_TRUE(Tap("tapArea"));  // shows all at once
    const BigNumber before = UserSvr::INSTANCE->GetCoin();
    EXPECT_TRUE(Tap(watches ? "adBtn" : "sureButton"));
    EXPECT_EQ(UserSvr::INSTANCE->GetCoin() > before, watches);
    game.Play(5);
    EXPECT_TRUE(WindowMgr::instance->NoWindow());
  }
}

TEST_F(WindowTest, FarewellWithoutANextShowroomHasNoPhoto) {
  WindowMgr::instance->Show<SceneUpgradeAniWindow>(1)->Init(11);
  game.Play(0.2);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());

  WindowMgr::instance->Show<SceneTotalWindow>(1)->Init(11);
  game.Play(3);
  EXPECT_TRUE(Tap("sureBtn"));
  game.Play(0.5);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
}

TEST_F(WindowTest, TheReportStaysWhenTheAdvertisementHasPaidAndGoesAtATap) {
  WindowMgr::instance->Show<SceneTotalWindow>(1)->Init(2);
  game.Play(5);
  EXPECT_TRUE(Tap("adBtn"));
  game.Play(3);
  EXPECT_FALSE(WindowMgr::instance->GetObject().GetBelow<SceneTotalAniWindow>());
  EXPECT_TRUE(Tap("sureBtn"));
  game.Play(0.1);
  EXPECT_TRUE(WindowMgr::instance->NoWindow()) << "gone at once";

  // The farewell comes again after each start, its advertisement doesn't.
  WindowMgr::instance->Show<SceneTotalWindow>(1)->Init(2);
  game.Play(5);
  EXPECT_FALSE(Tap("adBtn"));
  EXPECT_TRUE(Tap("sureBtn"));
}

}  // namespace
}  // namespace Tamber
