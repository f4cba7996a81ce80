#pragma once

#include <functional>

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// A picture that the pool lends for a moment. It gives itself back when its show is over.
class PooledEffect : public Component {
 public:
  FIELDS_OF(PooledEffect, Component)

 protected:
  void Free();
  // After that time of the game; the completion comes first.
  void FreeLater(float seconds, std::function<void()> complete = {});
  // The nearest place at which something is seen whole that reaches so far to its left and right. What lies outside the
  // picture stays there.
  Vec2 ClampToView(Vec2 place, float left, float right) const;
};

}  // namespace Tamber
