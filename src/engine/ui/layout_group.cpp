#include "engine/ui/layout_group.h"

#include <algorithm>

#include "engine/objects/world.h"

namespace engine {

const ComponentRegistration<LayoutGroup> LayoutGroup::registration;

void LayoutGroup::OnEnable() {
  GetObject().GetRect()->arranger = this;
  ChildrenChanged();
}

void LayoutGroup::OnDisable() { GetObject().GetRect()->arranger = nullptr; }

void LayoutGroup::ChildrenChanged() {
  if (isDirty_ || isPlacing_) return;
  isDirty_ = true;
  World::Current().BeforeDrawing(this, [this] { Rebuild(); });
}

void LayoutGroup::Rebuild() {
  isDirty_ = false;
  isPlacing_ = true;
  std::vector<Rect*> children;
  for (const auto& child : GetObject().Children()) {
    if (child->IsSelfActive() && child->GetRect() && !child->IsDestroyed())
      children.push_back(child->GetRect());
  }
  // The middles of the children, counted from the upper left corner of the room they need, y down.
  std::vector<Vec2> centers;
  const Vec2 need =
      arrangement == Arrangement::GRID ? PlaceInGrid(children, centers) : PlaceInLine(children, centers);
  Rect& rect = *GetObject().GetRect();
  const Vec2 outer = {need.x + padding.x + padding.width, need.y + padding.y + padding.height};
  if (fitsWidth) rect.SetWidth(outer.x);
  if (fitsHeight) rect.SetHeight(outer.y);
  const Box box = rect.LocalBox();
  const float left = box.x + padding.x + (box.width - outer.x) * align.x;
  const float top = box.y + padding.y + need.y + (box.height - outer.y) * align.y;
  for (std::size_t i = 0; i < children.size(); ++i) {
    children[i]->SetCenter({left + centers[i].x, top - centers[i].y});
  }
  isPlacing_ = false;
}

Vec2 LayoutGroup::PlaceInLine(const std::vector<Rect*>& children, std::vector<Vec2>& centers) const {
  const bool isRow = arrangement == Arrangement::ROW;
  float length = 0, depth = 0;
  for (const Rect* child : children) {
    const Vec2 size = child->GetSize();
    depth = std::max(depth, isRow ? size.y : size.x);
  }
  for (const Rect* child : children) {
    const Vec2 size = child->GetSize();
    if (isRow) {
      centers.push_back({length + size.x / 2, depth - size.y / 2 - (depth - size.y) * align.y});
      length += size.x + spacing.x;
    } else {
      centers.push_back({size.x / 2 + (depth - size.x) * align.x, length + size.y / 2});
      length += size.y + spacing.y;
    }
  }
  if (!children.empty()) length -= isRow ? spacing.x : spacing.y;
  return isRow ? Vec2{length, depth} : Vec2{depth, length};
}

Vec2 LayoutGroup::PlaceInGrid(const std::vector<Rect*>& children, std::vector<Vec2>& centers) const {
  if (children.empty()) return {};
  const float room = GetObject().GetRect()->GetSize().x - padding.x - padding.width;
  const int fitting = static_cast<int>((room + spacing.x) / std::max(1.0f, cellSize.x + spacing.x));
  const int count = static_cast<int>(children.size());
  const int across = std::clamp(columns > 0 ? columns : fitting, 1, count);
  const int down = (count + across - 1) / across;
  for (int i = 0; i < count; ++i) {
    children[static_cast<std::size_t>(i)]->SetSize(cellSize);
    const float missing = i / across < down - 1 ? 0 : static_cast<float>(across * down - count);
    centers.push_back(
        {(static_cast<float>(i % across) + missing * align.x) * (cellSize.x + spacing.x) + cellSize.x / 2,
         static_cast<float>(i / across) * (cellSize.y + spacing.y) + cellSize.y / 2});
  }
  return {static_cast<float>(across) * (cellSize.x + spacing.x) - spacing.x,
          static_cast<float>(down) * (cellSize.y + spacing.y) - spacing.y};
}

}  // namespace engine
