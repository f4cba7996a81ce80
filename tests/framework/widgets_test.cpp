#include <gtest/gtest.h>

#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"
#include "engine/ui/rect.h"
#include "framework/around_by_image.h"
#include "framework/auto_rotate.h"
#include "framework/click_once_button.h"
#include "framework/image_util.h"
#include "framework/text_util.h"

namespace Quillon {
namespace {

class Widgets : public testing::Test {
 protected:
  void Run(double seconds) {
    for (int i = 0; i < seconds * 100; ++i) world.Frame(0.01);
  }
  World world;
};

TEST_F(Widgets, AMarkerRunsClockwiseAroundItsFrame) {
  Object* frame = world.Make("frame");
  frame->MakeRect()->SetSize({200, 100});
  Object* marker = frame->AddChild("marker");
  marker->Add<AroundByImage>()->AniState(true);
  struct {
    double wait;
    Vec2 place;
  } const cases[] = {{0.5, {0, 50}}, {0.75, {100, 0}}, {0.75, {0, -50}}, {0.75, {-100, 0}}, {0.75, {0, 50}}};
  for (const auto& [wait, place] : cases) {
    Run(wait);
    EXPECT_NEAR(marker->LocalPosition().x, place.x, 0.5);
    EXPECT_NEAR(marker->LocalPosition().y, place.y, 0.5);
  }
  Object* larger = world.Make("larger");
  larger->MakeRect()->SetSize({400, 400});
  marker->Get<AroundByImage>()->Init(larger);
  Run(2.5);
  EXPECT_NEAR(marker->LocalPosition().x, 200, 3);
  EXPECT_NEAR(marker->LocalPosition().y, 100, 3);
}

TEST_F(Widgets, RaysTurnWithoutEnd) {
  Object* rays = world.Make("rays");
  auto* rotate = rays->Add<AutoRotate>();
  Run(2.5);
  EXPECT_NEAR(rays->LocalRotation().z, -150, 1);
  rotate->SetSpeed(2);
  Run(3);
  EXPECT_NEAR(rays->LocalRotation().z, -150, 1) << "whole turns don't add up";
}

TEST_F(Widgets, ATurnCanHappenOnceOrOnRequest) {
  auto* rotate = world.Make("flap")->Add<AutoRotate>();
  rotate->rotateSpeed = {0, 270, 0};
  rotate->isLoop = false;
  rotate->aniTime = 2;
  rotate->StartRotate();
  Run(1);
  EXPECT_NEAR(rotate->GetObject().LocalRotation().y, 135, 3);
  Run(3);
  EXPECT_EQ(rotate->GetObject().LocalRotation(), Vec3(0, 270, 0));
  EXPECT_NEAR(rotate->GetObject().ToWorld().a, 0, 1e-5) << "seen from its edge";
  rotate->rotateMode = RotateMode::SHORTEST;
  rotate->StartRotate();
  Run(3);
  EXPECT_EQ(rotate->GetObject().LocalRotation(), Vec3(0, 180, 0));
}

TEST_F(Widgets, AButtonRestsAfterEachClickOrForGood) {
  for (const bool once : {false, true}) {
    Object* object = world.Make("buy");
    object->MakeRect();
    auto* button = object->Add<Button>();
    object->Add<ClickOnceButton>()->once = once;
    int clicks = 0;
    button->onClick.AddListener(button, [&] { ++clicks; });
    button->OnTouchClick({});
    Run(0.4);
    button->OnTouchClick({});
    EXPECT_EQ(clicks, 1) << "too quick";
    Run(0.2);
    button->OnTouchClick({});
    EXPECT_EQ(clicks, once ? 1 : 2);
  }
}

TEST_F(Widgets, TextsThatDoNotFitEndInAnEllipsis) {
  Object* object = world.Make("line");
  object->MakeRect()->SetSize({100, 24});
  auto* label = object->Add<Label>();
  label->fontSize = 20;
  TextUtil::SetTextWithEllipsis(label, "卖车");
  EXPECT_EQ(label->GetText(), "卖车");
  TextUtil::SetTextWithEllipsis(label, "卖车卖车卖车卖车");
  EXPECT_EQ(label->GetText(), "卖…") << "of the four that fit in an even line, three give way";
}

TEST_F(Widgets, RectanglesShrinkInShapeButNeverGrow) {
  Rect* rect = world.Make("picture")->MakeRect();
  struct {
    Vec2 size, room, fitted;
  } const cases[] = {{{300, 100}, {200, 200}, {200, 66.6667f}},
                     {{100, 300}, {200, 200}, {66.6667f, 200}},
                     {{400, 300}, {200, 100}, {133.3333f, 100}},
                     {{50, 50}, {200, 200}, {50, 50}}};
  for (const auto& [size, room, fitted] : cases) {
    rect->SetSize(size);
    ImageUtil::ImageSizeFitSmallerThanTransform(rect, room);
    EXPECT_NEAR(rect->GetSize().x, fitted.x, 0.01);
    EXPECT_NEAR(rect->GetSize().y, fitted.y, 0.01);
  }
}

}  // namespace
}  // namespace Quillon
