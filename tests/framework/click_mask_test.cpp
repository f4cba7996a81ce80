#include "framework/click_mask.h"

#include <gtest/gtest.h>

#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/time/wall_clock.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_system.h"

namespace Quillon {
namespace {

// A thing of the scene, four units wide, in the middle of the screen.
class ClickMasks : public testing::Test {
 protected:
  ClickMasks() {
    input = {};
    world.Make("camera")->Add<Camera>();
    mask = world.Make("car")->Add<ClickMask>();
    mask->size = {4, 4};
    mask->onMouseDown.AddListener([this] { heard += "down "; });
    mask->onMouseUp.AddListener([this] { heard += "up "; });
    mask->onClick.AddListener([this] { heard += "click "; });
    ClickMask::passPressOn = [this] { ++passed; };
    wallClock.SetUtc(1'000'000);
  }
  ~ClickMasks() override {
    touchSystem.Clear();
    ClickMask::passPressOn = nullptr;
    ClickMask::globalClickEnable = true;
    wallClock.FollowSystem();
  }

  void Frame() {
    input.BeginFrame();
    touchSystem.Frame();
    world.Frame(1.0 / 60);
    wallClock.Step(1000.0 / 60);
  }
  std::string Drag(Vec2 by) {
    input.Press(MIDDLE);
    Frame();
    input.Move(MIDDLE + by);
    Frame();
    input.Release(MIDDLE + by);
    Frame();
    return std::exchange(heard, {});
  }
  std::string Tap() { return Drag({}); }

  static constexpr Vec2 MIDDLE{375, 667};
  World world;
  ClickMask* mask;
  std::string heard;
  int passed = 0;
};

TEST_F(ClickMasks, AreClickedByAShortWayOfTheFinger) {
  EXPECT_EQ(Tap(), "down up click ");
  EXPECT_EQ(Drag({150, 0}), "down up ");
  EXPECT_EQ(Drag({300, 0}), "down up ");  // let go beside it
  EXPECT_EQ(Drag({90, 0}), "down up click ");
  EXPECT_EQ(passed, 4);
}

TEST_F(ClickMasks, ArePressedWhileTheFingerMayStillClickThem) {
  input.Press(MIDDLE);
  Frame();
  EXPECT_TRUE(mask->IsPressed());
  input.isFollowed = true;  // by a showroom
  EXPECT_FALSE(mask->IsPressed());
  input.Release(MIDDLE);
  Frame();
  EXPECT_FALSE(mask->IsPressed());
}

TEST_F(ClickMasks, LeaveThePressToTheUserInterfaceAbove) {
  Object* canvas = world.Make("canvas");
  canvas->Add<Canvas>();
  Object* window = canvas->AddChild("window");
  window->Add<Image>()->touchable = true;
  EXPECT_EQ(Tap(), "");
  input.Press(MIDDLE);
  Frame();
  window->SetActive(false);  // as a close button does while the finger is still on it
  input.Release(MIDDLE);
  Frame();
  EXPECT_EQ(heard, "");
  for (int i = 0; i < 60; ++i) Frame();  // the finger rests
  EXPECT_EQ(Tap(), "down up click ");
  ClickMask::globalClickEnable = false;
  EXPECT_EQ(Tap(), "");
}

TEST_F(ClickMasks, RefuseASecondClickWithinTheirInterval) {
  mask->clickEventIntervalMillisecond = 500;
  EXPECT_EQ(Tap(), "down up click ");
  wallClock.Step(300);
  EXPECT_EQ(Tap(), "down up ");
  wallClock.Step(-100'000);  // the player sets the clock back
  EXPECT_EQ(Tap(), "down up click ");
}

}  // namespace
}  // namespace Quillon
