#include "engine/ui/tap_area.h"

#include <cmath>

#include "engine/ui/touch_system.h"

namespace engine {

const ComponentRegistration<TapArea> TapArea::registration;

bool TapArea::Contains(Vec2 world) const {
  const Vec2 local = GetObject().ToWorld().Inverse() * world - offset;
  return std::abs(local.x) <= size.x / 2 && std::abs(local.y) <= size.y / 2;
}

void TapArea::OnEnable() { touchSystem.areas.push_back(this); }
void TapArea::OnDisable() { std::erase(touchSystem.areas, this); }

}  // namespace engine
