/*
 * Checks that scroll lists keep views only for rows near the visible part. The fixture writes
 * templates for a row, a horizontal Strip and a vertical Column, and makes the ObjectMgr that the
 * rows are drawn from. Shown lists the indexes that have a view, so a test can scroll or drag and
 * compare.
 */
#include "shell/scroll_list.h"

#include <gmock/gmock.h>

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "support/temporary_folder.h"

namespace {

using namespace Quillon;

struct Row : ItemRender<int> {
  COMPONENT(Row, ItemRender<int>)
};
struct Strip : ScrollListHorizontal<int> {
  COMPONENT(Strip, ScrollListHorizontal<int>)
};
struct Column : ScrollListVertical<int> {
  COMPONENT(Column, ScrollListVertical<int>)
};

class Lists : public testing::Test {
 protected:
  Lists() {
    resources.Write("Prefab/Effect/FlyItem.xml", "<Rect with='Row'/>");
    resources.Write(
        "list.xml",
        "<Rect><Strip name='strip' size='200, 50' horizontal='true' vertical='false' content='content'>"
        "<Rect name='content'/></Strip>"
        "<Column name='column' size='50, 200' content='content'><Rect name='content'/></Column></Rect>");
    world.Make("pools")->Add<Tamber::ObjectMgr>();
    top = Instantiate("list");
  }
  template <class List>
  static std::vector<int> Shown(const List& list, int count) {
    std::vector<int> shown;
    for (int i = 0; i < count; ++i) {
      // A row that was added but has no view gives null here.
      if (list.GetRender(i)) shown.push_back(i);
    }
    return shown;
  }
  // Declared before world, so the templates outlive the objects made from them.
  TemporaryResources resources;
  World world;
  Object* top = nullptr;
};

TEST_F(Lists, HaveViewsOnlyForWhatIsNear) {
  auto* strip = top->GetBelow<Strip>();
  auto* column = top->GetBelow<Column>();
  int scrolled = 0;
  strip->onScrollEvent.AddListener([&] { ++scrolled; });
  for (int i = 0; i < 20; ++i) {
    strip->Add(i, 100, 50, "FlyItem");
    column->Add(i, 50, 100, "FlyItem");
  }
  world.Frame(0.1);
  // Each row takes its 100 and a gap of 10.
  EXPECT_EQ(strip->content->GetRect()->GetSize().x, 20 * 110);
  EXPECT_THAT(Shown(*strip, 20), testing::ElementsAre(0, 1));
  // The place is the row's centre: 110 + 100 / 2 = 160 across, and half of 50 down.
  EXPECT_EQ(strip->GetRender(1)->GetObject().GetRect()->GetAnchoredPosition(), Vec2(160, -25));
  EXPECT_THAT(Shown(*column, 20), testing::ElementsAre(0, 1, 2, 3));

  strip->SetNormalizedPosition({0, 0});
  DragPos drag;
  drag.pointerEventData.step = {-110, 0};
  strip->OnBeginDrag(drag);
  strip->OnDrag(drag);
  // Visible is now 110 to 310: row 1 covers 110 to 210 and row 2 starts at 220. No frame passes,
  // so the drag itself must renew the views.
  EXPECT_THAT(Shown(*strip, 20), testing::ElementsAre(1, 2));
  strip->OnEndDrag(drag);

  scrolled = 0;
  strip->SetNormalizedPosition({1, 0});
  world.Frame(0.1);
  EXPECT_THAT(Shown(*strip, 20), testing::ElementsAre(18, 19));
  EXPECT_EQ(scrolled, 1);
  strip->HideAll();
  column->HideAll();
  // Hidden rows have to go back to the pool, or it would still count them as used.
  EXPECT_EQ(Tamber::ObjectMgr::instance->GetUsedCount("FlyItem"), 0);
}

}  // namespace
