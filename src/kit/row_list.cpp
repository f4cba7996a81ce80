#include "kit/row_list.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/template.h"
#include "engine/platform/log.h"
#include "engine/ui/rect.h"

namespace Tamber {

void RowList::OnCreate() {
  row = GetObject().FindPath("row");
  if (!row) return LogError("{0} has no row", GetObject().Path());
  rowHeight = row->GetRect()->GetSize().y + spacing;
  row->SetParent(content);
  row->GetRect()->SetAnchor(Anchor::TOP);
  row->SetActive(false);
  views.push_back({row});
  onValueChanged.AddListener(this, &RowList::PlaceViews);
  Show(count, [](Object&, int) {});
}

void RowList::Show(int rowCount, Fill fill) {
  count = rowCount;
  fillRow = std::move(fill);
  const float height = static_cast<float>(count) * rowHeight - spacing + 2 * margin;
  content->GetRect()->SetHeight(std::max(height, 0.0f));
  MakeViews();
  SetNormalizedPosition({0, 1});
  Refresh();
}

void RowList::Refresh() {
  for (View& view : views) view.index = -1;
  PlaceViews();
}

// One more than fit, since the first and the last may both be cut.
void RowList::MakeViews() {
  const auto fitting =
      static_cast<std::size_t>(std::ceil(GetObject().GetRect()->GetSize().y / rowHeight)) + 1;
  while (views.size() < std::min(fitting, static_cast<std::size_t>(count))) {
    Object* made = InstantiateLike(row, content);
    made->GetRect()->SetAnchor(Anchor::TOP);
    views.push_back({made});
  }
}

void RowList::PlaceViews() {
  const float tooLong = std::max(content->GetRect()->GetSize().y - GetObject().GetRect()->GetSize().y, 0.0f);
  const float hidden = (1 - GetNormalizedPosition().y) * tooLong;
  const int viewCount = static_cast<int>(views.size());
  const int first =
      std::clamp(static_cast<int>((hidden - margin) / rowHeight), 0, std::max(count - viewCount, 0));
  for (int index = first; index < first + viewCount; ++index) {
    View& view = views[static_cast<std::size_t>(index % viewCount)];
    view.object->SetActive(index < count);
    if (view.index == index || index >= count) continue;
    view.index = index;
    const float middle = margin + static_cast<float>(index) * rowHeight + (rowHeight - spacing) / 2;
    view.object->GetRect()->SetAnchoredPosition({0, -middle});
    fillRow(*view.object, index);
  }
  if (more) more->SetActive(tooLong - hidden > 1);
}

}  // namespace Tamber
