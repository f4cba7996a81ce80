#include "kit/spot.h"

#include <cmath>

#include "engine/ui/rect.h"
#include "engine/ui/tap_area.h"

namespace Tamber {

Spot Spot::Near(Object& object, Vec2 distance) {
  Spot spot = [near = Ref(&object), distance, last = Vec2(object.Position())]() mutable {
    if (near) last = near->Position();
    return last + distance;
  };
  spot.thing = &object;
  return spot;
}

float Spot::GetHalfHeight() const {
  if (!thing) return 0;
  const auto* rect = thing->GetRect();
  const auto* area = thing->Get<TapArea>();
  const float height = rect ? rect->GetSize().y : area ? area->size.y : 0;
  return height / 2 * std::hypot(thing->ToWorld().c, thing->ToWorld().d);
}

}  // namespace Tamber
