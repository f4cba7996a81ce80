#include <gtest/gtest.h>

#include "effects/effect_mgr.h"
#include "engine/drawing/screen.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/types/global_event.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_system.h"
#include "home/home_camera_mgr.h"
#include "support/add_camera.h"
#include "tutorial/game_tutorial.h"

namespace Tamber {
namespace {

// The overlay alone, in front of cameras that stand still, the showrooms' one somewhere up the column.
class Overlay : public testing::Test {
 protected:
  Overlay() {
    Object* rig = world.Make("rig");
    auto* cameras = rig->Add<HomeCameraMgr>();
    cameras->SetEnabled(false);
    cameras->cameraUI = AddCamera(world.Make("ui"), 5);
    cameras->cameraStoreScene = AddCamera(rig->AddChild("showrooms"), 8);
    cameras->cameraTop = AddCamera(rig->AddChild("top"), 9);
    rig->SetPosition({0, 40});
    Instantiate("Prefab/WindowMgr");
    world.Make("effects")->Add<EffectMgr>();
    Instantiate("Prefab/Tutorial/GameTutorial", world.Make("home"));
    overlay = GameTutorial::instance;
    Run(0.1);
  }
  ~Overlay() override {
    ForgetGlobalListeners();
    touchSystem.Clear();
    screen.SetSize(750, 1334);
  }

  void Run(double seconds) {
    for (double time = 0; time < seconds; time += 0.02) world.Frame(0.02);
  }

  World world;
  Ref<GameTutorial> overlay;
};

TEST_F(Overlay, LetsTheFingerReachOnlyTheHole) {
  const Vec2 place{1, 42};
  overlay->StartHardTutorial();
  overlay->FocusByWorldPos(place, {150, 150}, FocusShape::BLACK);
  for (const Vec2Int& shape : {Vec2Int{750, 1334}, Vec2Int{540, 1200}, Vec2Int{900, 1200}}) {
    screen.SetSize(shape.x, shape.y);
    Run(0.1);
    const Vec2 hole = HomeCameraMgr::instance->cameraStoreScene->WorldToScreen(place);
    const float pixels = 0.01f * screen.DesignSize().y / (2 * HomeCameraMgr::instance->cameraUI->size);
    EXPECT_FALSE(TouchSystem::IsOverUi(hole));
    for (const Vec2 side : {Vec2{1, 0}, Vec2{-1, 0}, Vec2{0, 1}, Vec2{0, -1}}) {
      EXPECT_FALSE(TouchSystem::IsOverUi(hole + side * (70 * pixels)));
      EXPECT_TRUE(TouchSystem::IsOverUi(hole + side * (80 * pixels)));
    }
  }
  overlay->HardTutorialComplete();
  EXPECT_FALSE(TouchSystem::IsOverUi({10, 10}));
}

TEST_F(Overlay, NeverShowsWordsThatWereTakenBack) {
  overlay->StartHardTutorial();
  overlay->ShowTipsLocal(Vec2{0, 40}, "tutorial_begin_1", true);
  overlay->HideTips1();
  Run(0.5);
  EXPECT_FALSE(overlay->gameTutorialTips1->IsActive());
  overlay->ShowTipsLocal(Vec2{9, 99}, "tutorial_begin_1", true);
  Run(0.5);
  ASSERT_TRUE(overlay->gameTutorialTips1->IsActive());
  const Vec2 words = overlay->gameTutorialTips1->GetObject().Position();
  EXPECT_LT(words.x, 0.5f);  // they keep inside of the picture
  EXPECT_LT(words.y, 6);
}

TEST_F(Overlay, TakesTapsAnywhereUntilItHasOne) {
  int taps = 0;
  overlay->ShowEveryWhereClickLayer([&] { ++taps; }, false);
  overlay->OnEveryWhereLayerClick();
  overlay->HideEveryWhereClickLayer();
  overlay->OnEveryWhereLayerClick();
  EXPECT_EQ(taps, 1);
}

}  // namespace
}  // namespace Tamber
