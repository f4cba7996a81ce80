#include "kit/row_list.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/ui/rect.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

TEST(RowList, UsesItsRowsAgainWhileItScrolls) {
  const TemporaryResources resources;
  resources.Write("List.xml", R"(<RowList size="100, 300" spacing="0" margin="0" more="">
  <Rect name="content" anchor="TOP_EDGE" pivot="0.5, 1" size="0, 0"/>
  <Rect name="row" size="100, 100"/>
</RowList>)");
  World world;
  auto* list = Instantiate<RowList>("List");
  std::set<Object*> rows;
  std::map<int, float> tops;  // of the rows last shown
  list->Show(50, [&](Object& row, int index) {
    rows.insert(&row);
    tops[index] = row.LocalPosition().y;
  });
  for (float at : {1.0f, 0.5f, 0.0f}) {
    tops.clear();
    list->SetNormalizedPosition({0, at});
    list->Refresh();
    const int first = static_cast<int>((1 - at) * 47);
    for (int i = first; i < first + 3; ++i)
      EXPECT_FLOAT_EQ(tops[i], -50 - 100.0f * static_cast<float>(i)) << at;
  }
  EXPECT_EQ(rows.size(), 4u);
  list->Show(2, [](Object&, int) {});
  int active = 0;
  for (Object* row : rows) active += row->IsSelfActive();
  EXPECT_EQ(active, 2);
}

}  // namespace
}  // namespace Tamber
