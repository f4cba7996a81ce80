#pragma once

#include <cmath>
#include <concepts>
#include <functional>
#include <utility>

#include "engine/objects/object.h"
#include "engine/ui/rect.h"
#include "engine/ui/tap_area.h"
#include "framework/names.h"

namespace Tamber {

// Where to point: a fixed place, or one that is asked for anew in every frame, because what stands there may
// move, or the window may change its shape.
struct Spot : std::function<Vec2()> {
  float halfHeight = 0;  // of what is there, whose rim a finger can touch instead of hiding it

  Spot(Vec2 place) : function([place] { return place; }) {}
  template <class Where>
  requires std::is_invocable_r_v<Vec2, Where&> Spot(Where where) : function(std::move(where)) {}

  // So far from an object. When it is gone, where it was last.
  static Spot Near(Object& object, Vec2 distance = {}) {
    Spot spot = [near = Ref(&object), distance, last = Vec2(object.Position())]() mutable {
      if (near) last = near->Position();
      return last + distance;
    };
    const auto* rect = object.GetRect();
    const auto* area = object.Get<TapArea>();
    const float height = rect ? rect->GetSize().y : area ? area->size.y : 0;
    spot.halfHeight = height / 2 * std::hypot(object.ToWorld().c, object.ToWorld().d);
    return spot;
  }
};

}  // namespace Tamber
