#pragma once

#include <concepts>
#include <functional>
#include <utility>

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// Where to point: a fixed place, or one that is asked for anew in every frame, because what stands there may
// move, or the window may change its shape.
struct Spot : std::function<Vec2()> {
  Ref<Object> thing;  // that is there, if a finger shall touch its rim instead of hiding it

  Spot(Vec2 place) : function([place] { return place; }) {}
  template <class Where>
  requires std::is_invocable_r_v<Vec2, Where&> Spot(Where where) : function(std::move(where)) {}

  // So far from an object. When it is gone, where it was last.
  static Spot Near(Object& object, Vec2 distance = {});

  float GetHalfHeight() const;  // of that thing now
};

}  // namespace Tamber
