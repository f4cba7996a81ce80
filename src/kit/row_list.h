#pragma once

#include <functional>
#include <vector>

#include "engine/ui/scroll_view.h"
#include "framework/names.h"

namespace Tamber {

// A virtualized list, a column of rows of any length. The template draws one row, named "row"; as many as fit into view
// are made like it, and used again while the finger scrolls.
//   <Use template="Prefab/Window/Common/List" size="560, 600">
//     <Use template="Prefab/Window/TaskAchievement/Row" name="row"/>
//   </Use>
//   list->Show(items, &TaskItem::UpdateData);
class RowList : public ScrollView {
 public:
  int count = 0;  // rows at the start, as they are drawn
  float spacing = 12;
  float margin = 16;  // above the first row and below the last
  Ref<Object> more;   // a hint at the lower edge that it goes on
  COMPONENT(RowList, ScrollView, count, spacing, margin, more)

  using Fill = std::function<void(Object& row, int index)>;

  // From the top; the rows in view are filled at once, the others when they come into view.
  void Show(int rowCount, Fill fill);
  template <class T, class Row, class Taken>
  void Show(std::vector<T> items, void (Row::*init)(Taken)) {
    const int rowCount = static_cast<int>(items.size());
    Show(rowCount, [items = std::move(items), init](Object& view, int index) {
      (view.Get<Row>()->*init)(items[static_cast<std::size_t>(index)]);
    });
  }
  void Refresh();  // fills the rows in view again

  void OnCreate() override;

 private:
  struct View {
    Ref<Object> object;
    int index = -1;
  };
  void MakeViews();
  void PlaceViews();

  Ref<Object> row;
  std::vector<View> views;
  Fill fillRow;
  float rowHeight = 0;
};

}  // namespace Tamber
