#include "engine/ui/rect.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"

namespace engine {
namespace {

TEST(Rects, FollowTheirParentThroughAnchors) {
  World world;
  Object* parent = world.Make("parent");
  parent->MakeRect()->SetSize({200, 100});
  struct Case {
    Anchor anchor;
    Vec2 size, position;  // as set, with a parent of 200 x 100
    Vec2 actual, local;   // with a parent of 400 x 300
  };
  const Case cases[] = {
      {Anchor::CENTER, {50, 20}, {10, 5}, {50, 20}, {10, 5}},
      {Anchor::TOP_LEFT, {50, 20}, {10, -5}, {50, 20}, {-190, 145}},
      {Anchor::TOP_EDGE, {-20, 30}, {0, -15}, {380, 30}, {0, 135}},
      {Anchor::FILL, {0, 0}, {0, 0}, {400, 300}, {0, 0}},
  };
  for (const Case& c : cases) {
    parent->GetRect()->SetSize({200, 100});
    Rect* rect = parent->AddChild("child")->MakeRect();
    rect->SetAnchor(c.anchor);
    rect->SetSizeDelta(c.size);
    rect->SetAnchoredPosition(c.position);
    parent->GetRect()->SetSize({400, 300});
    EXPECT_EQ(rect->GetSize(), c.actual);
    EXPECT_EQ(rect->GetAnchoredPosition(), c.position);
    EXPECT_EQ(Vec2(parent->Children().back()->LocalPosition()), c.local);
  }
}

TEST(Rects, GrowNoFurtherThanTheyMay) {
  World world;
  Object* parent = world.Make("parent");
  parent->MakeRect()->SetSize({400, 100});
  Rect* rect = parent->AddChild("child")->MakeRect();
  rect->SetAnchor(Anchor::FILL);
  rect->SetLargest({1000, 250});
  EXPECT_EQ(rect->GetSize(), Vec2(400, 100));
  parent->GetRect()->SetSize({400, 300});
  EXPECT_EQ(rect->GetSize(), Vec2(400, 250));
  rect->SetSize({300, 200});
  EXPECT_EQ(rect->GetSize(), Vec2(300, 200));
}

// A new pivot moves the rectangle under its own position, and whatever hangs on it goes along.
TEST(Rects, CarryTheirChildrenToANewPivot) {
  World world;
  Object* parent = world.Make("parent");
  parent->MakeRect()->SetSize({200, 100});
  Rect* corner = parent->AddChild("corner")->MakeRect();
  corner->SetAnchor(Anchor::BOTTOM_LEFT);
  corner->SetAnchoredPosition({10, 5});
  Rect* middle = parent->AddChild("middle")->MakeRect();
  parent->GetRect()->SetPivot({0, 1});
  EXPECT_EQ(corner->GetAnchoredPosition(), Vec2(10, 5));
  EXPECT_EQ(Vec2(parent->Children().front()->LocalPosition()), Vec2(10, -95));
  EXPECT_EQ(middle->GetAnchoredPosition(), Vec2());
  EXPECT_EQ(Vec2(parent->Children().back()->LocalPosition()), Vec2(100, -50));
}

}  // namespace
}  // namespace engine
