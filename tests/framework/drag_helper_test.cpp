#include "framework/drag_helper.h"

#include <gtest/gtest.h>

#include "engine/input/input.h"
#include "engine/objects/world.h"

namespace Quillon {
namespace {

class Follower : public Component,
                 public IHorizontalBeginDrag,
                 public IHorizontalDrag,
                 public IHorizontalEndDrag,
                 public IVerticalBeginDrag {
 public:
  COMPONENT(Follower, Component)
  void OnHorizontalBeginDrag(const DragPos&) override { heard += "begin "; }
  void OnHorizontalDrag(const DragPos&) override { heard += "drag "; }
  void OnHorizontalEndDrag(const DragPos&) override { heard += "end"; }
  void OnVerticalBeginDrag(const DragPos&) override { heard += "up"; }

  std::string heard;
};

TEST(DragDirection, IsFoundBeforeAnybodyIsTold) {
  World world;
  Object* object = world.Make("map");
  object->MakeRect();
  object->SetActive(false);  // so that both are there when they are created
  auto* follower = object->Add<Follower>();
  auto* helper = object->Add<DragDirectionHelper>();
  object->SetActive(true);
  const std::pair<std::vector<Vec2>, const char*> cases[] = {
      {{{10, 0}, {20, 0}, {30, 0}}, "begin drag end"},
      {{{10, 0}}, ""},
      {{{0, 10}, {0, -6}}, "up"},
      {{{26, 16}}, "begin end"},
  };
  for (const auto& [places, heard] : cases) {
    follower->heard.clear();
    input.isHeld = true;
    helper->OnDragBegin({});
    for (Vec2 place : places) helper->OnDragMove({place, {}, {}, {}});
    world.Frame(0.02);
    EXPECT_TRUE(helper->IsDragging());
    input.isHeld = false;
    world.Frame(0.02);
    EXPECT_FALSE(helper->IsDragging());
    EXPECT_EQ(follower->heard, heard);
  }
}

}  // namespace
}  // namespace Quillon
