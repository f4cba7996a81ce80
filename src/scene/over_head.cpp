#include "scene/over_head.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/object.h"

namespace Tamber {

const ComponentRegistration<OverHead> OverHead::registration;

bool OverHead::HasRoom() const {
  return std::ranges::none_of(shown, [this](const OverHead* other) {
    return other != this && other->isSeen && other->kind <= kind && Touches(*other) && other->IsBefore(*this);
  });
}

bool OverHead::Touches(const OverHead& other) const {
  const Vec2 apart =
      Vec2(GetObject().Position()) + offset - Vec2(other.GetObject().Position()) - other.offset;
  return 2 * std::abs(apart.x) < size.x + other.size.x && 2 * std::abs(apart.y) < size.y + other.size.y;
}

bool OverHead::IsBefore(const OverHead& other) const {
  return kind < other.kind || std::ranges::find(shown, this) < std::ranges::find(shown, &other);
}

}  // namespace Tamber
