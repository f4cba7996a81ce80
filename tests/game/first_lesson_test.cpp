#include <gtest/gtest.h>

#include <optional>

#include "app/game_views.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/ui/touch_system.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/main_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "shell/main_manager.h"
#include "support/temporary_folder.h"
#include "tutorial/game_tutorial.h"

namespace Tamber {
namespace {

// A new player's home screen, and his finger.
class FirstLesson : public testing::TestWithParam<Vec2Int> {
 protected:
  FirstLesson() {
    application.dataFolder = folder.path;
    MainManager::introducesGame = true;
    gameViews.tellOpeningStory = [](const auto& complete) { complete(); };
    world.LoadScene("Home");
  }
  ~FirstLesson() override {
    world.ApplicationQuit();
    MainSvr::Reset();
    MainManager::introducesGame = false;
    gameViews = usual;
    application = {};
    screen.SetSize(750, 1334);
  }

  void Run(double seconds) {
    for (double time = 0; time < seconds; time += 1.0 / 30) {
      input.BeginFrame();
      touchSystem.Frame();
      world.Frame(1.0 / 30);
    }
  }
  void Press(Vec2 point, double seconds) {
    input.Press(point);
    Run(seconds);
    input.Release(point);
    Run(0.1);
  }
  static GameTutorial& Overlay() { return *GameTutorial::instance; }
  static bool IsFinished() {
    return TutorialSvr::INSTANCE->CheckFinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  }
  // Where the game asks for a tap; nowhere while there is something to watch.
  static std::optional<Vec2> WhereToTap() {
    const Object& finger = Overlay().topHardTutorialFinger->GetObject();
    if (finger.IsActive()) return Camera::Of(finger)->WorldToScreen(finger.Position());
    if (Overlay().clickEveryWhereLayer->IsActive()) return Vec2{100, 100};
    return std::nullopt;
  }

  const GameViews usual = gameViews;
  TemporaryFolder folder;
  World world;
};

TEST_P(FirstLesson, IsLearntByTappingWhereTheFingerPoints) {
  screen.SetSize(GetParam().x, GetParam().y);
  Run(2);
  EXPECT_TRUE(gameViews.isInHardTutorial());
  int taps = 0;
  for (int moment = 0; moment < 200 && !IsFinished(); ++moment) {
    Run(0.5);
    const auto point = WhereToTap();
    if (!point) continue;
    Press(*point, 2);
    ++taps;
  }
  EXPECT_TRUE(IsFinished());
  EXPECT_LE(taps, 9);  // none of them in vain
  Run(1);
  EXPECT_FALSE(gameViews.isInHardTutorial());
  EXPECT_FALSE(Overlay().hardTutorial->IsActive());
  EXPECT_TRUE(StoreSceneMgr::instance->GetCurInner()->GetFacade()->guestLineUpMgr->IsGuestCreateEnable());
  const BigNumber coins = UserSvr::INSTANCE->GetCoin();
  Run(90);
  EXPECT_GT(UserSvr::INSTANCE->GetCoin(), coins);  // business goes on by itself
}

INSTANTIATE_TEST_SUITE_P(AtEverySize, FirstLesson,
                         testing::Values(Vec2Int{750, 1334}, Vec2Int{540, 1200}, Vec2Int{900, 1200}));

}  // namespace
}  // namespace Tamber
