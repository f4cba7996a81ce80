#include "engine/ui/rect.h"

#include <algorithm>

namespace engine {

namespace {

struct Anchors {
  Vec2 min, max;
};

Anchors Of(Anchor anchor) {
  constexpr float H = 0.5f;
  switch (anchor) {
    case Anchor::CENTER:
      return {{H, H}, {H, H}};
    case Anchor::TOP:
      return {{H, 1}, {H, 1}};
    case Anchor::BOTTOM:
      return {{H, 0}, {H, 0}};
    case Anchor::LEFT:
      return {{0, H}, {0, H}};
    case Anchor::RIGHT:
      return {{1, H}, {1, H}};
    case Anchor::TOP_LEFT:
      return {{0, 1}, {0, 1}};
    case Anchor::TOP_RIGHT:
      return {{1, 1}, {1, 1}};
    case Anchor::BOTTOM_LEFT:
      return {{0, 0}, {0, 0}};
    case Anchor::BOTTOM_RIGHT:
      return {{1, 0}, {1, 0}};
    case Anchor::TOP_EDGE:
      return {{0, 1}, {1, 1}};
    case Anchor::BOTTOM_EDGE:
      return {{0, 0}, {1, 0}};
    case Anchor::LEFT_EDGE:
      return {{0, 0}, {0, 1}};
    case Anchor::RIGHT_EDGE:
      return {{1, 0}, {1, 1}};
    case Anchor::WIDE:
      return {{0, H}, {1, H}};
    case Anchor::TALL:
      return {{H, 0}, {H, 1}};
    case Anchor::FILL:
      return {{0, 0}, {1, 1}};
  }
  return {{H, H}, {H, H}};
}

Vec2 Times(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }

// Where the children are, as seen from their anchors: that stays when their parent changes its size or pivot.
std::vector<std::pair<Rect*, Vec2>> PositionsBelow(const Object& parent) {
  std::vector<std::pair<Rect*, Vec2>> positions;
  for (const auto& child : parent.Children()) {
    if (Rect* rect = child->GetRect()) positions.emplace_back(rect, rect->GetAnchoredPosition());
  }
  return positions;
}

}  // namespace

Vec2 Rect::AnchorPoint() const {
  const Rect* parent = object_.GetParent() ? object_.GetParent()->GetRect() : nullptr;
  if (!parent) return {};
  const Vec2 anchor = anchorMin_ + Times(anchorMax_ - anchorMin_, pivot_);
  return Times(anchor - parent->pivot_, parent->actual_);
}

Vec2 Rect::GetAnchoredPosition() const { return Vec2(object_.LocalPosition()) - AnchorPoint(); }

void Rect::SetAnchoredPosition(Vec2 position) {
  object_.SetLocalPosition({position + AnchorPoint(), object_.LocalPosition().z});
}

void Rect::SetCenter(Vec2 center) {
  const Vec2 toPivot = Times(pivot_ - Vec2{0.5f, 0.5f}, Times(actual_, object_.LocalScale()));
  object_.SetLocalPosition({center + toPivot, object_.LocalPosition().z});
}

void Rect::SetSizeDelta(Vec2 size) {
  size_ = size;
  hasSize_ = true;
  Refit();
}

void Rect::SetSize(Vec2 size) { SetSizeDelta(size - Stretch()); }

void Rect::SetLargest(Vec2 size) {
  largest_ = size;
  Refit();
}

void Rect::SetPivot(Vec2 pivot) {
  const Vec2 position = GetAnchoredPosition();
  const auto below = PositionsBelow(object_);
  pivot_ = pivot;
  SetAnchoredPosition(position);
  for (const auto& [rect, place] : below) rect->SetAnchoredPosition(place);
  TellParent();
  if (arranger) arranger->ChildrenChanged();
}

void Rect::SetAnchor(Anchor anchor) {
  const Anchors anchors = Of(anchor);
  if (anchors.min.x != anchors.max.x) size_.x = 0;
  if (anchors.min.y != anchors.max.y) size_.y = 0;
  if (anchor == Anchor::FILL) hasSize_ = true;
  SetAnchors(anchors.min, anchors.max);
}

void Rect::SetAnchors(Vec2 min, Vec2 max) {
  const Vec2 position = GetAnchoredPosition();
  anchorMin_ = min;
  anchorMax_ = max;
  Refit();
  SetAnchoredPosition(position);
}

Vec2 Rect::Stretch() const {
  const Rect* parent = object_.GetParent() ? object_.GetParent()->GetRect() : nullptr;
  return parent ? Times(anchorMax_ - anchorMin_, parent->actual_) : Vec2{};
}

void Rect::Refit() {
  const Vec2 size = size_ + Stretch();
  Resize({std::min(size.x, largest_.x), std::min(size.y, largest_.y)});
}

void Rect::Resize(Vec2 actual) {
  if (actual == actual_) return;
  std::vector<std::pair<Rect*, Vec2>> below;
  for (const auto& child : object_.Children()) {
    if (Rect* rect = child->GetRect()) below.emplace_back(rect, rect->GetAnchoredPosition());
  }
  actual_ = actual;
  for (const auto& [rect, position] : below) {
    rect->Refit();
    rect->SetAnchoredPosition(position);
  }
  TellParent();
  if (arranger) arranger->ChildrenChanged();
}

void Rect::TellParent() const {
  Rect* parent = object_.GetParent() ? object_.GetParent()->GetRect() : nullptr;
  if (parent && parent->arranger) parent->arranger->ChildrenChanged();
}

bool Rect::Contains(Vec2 world) const {
  const Box box = LocalBox();
  const Vec2 p = object_.ToWorld().Inverse() * world;
  return p.x >= box.x && p.x <= box.x + box.width && p.y >= box.y && p.y <= box.y + box.height;
}

}  // namespace engine
