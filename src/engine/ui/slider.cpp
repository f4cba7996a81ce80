#include "engine/ui/slider.h"

#include <algorithm>

#include "engine/ui/rect.h"

namespace engine {

void Slider::Set(float to) {
  to = std::clamp(to, minValue, maxValue);
  if (value == to) return;
  value = to;
  Show();
  onValueChanged.Invoke(to);
}

void Slider::Follow(const Touch& touch) {
  if (!interactable) return;
  const Box box = GetObject().GetRect()->LocalBox();
  const Vec2 local = GetObject().ToWorld().Inverse() * touch.world;
  Set(minValue + (maxValue - minValue) * (local.x - box.x) / std::max(1.0f, box.width));
}

void Slider::Show() {
  const float share = maxValue > minValue ? (value - minValue) / (maxValue - minValue) : 0;
  if (fill) fill->fillAmount = share;
  if (!handle) return;
  const Box box = GetObject().GetRect()->LocalBox();
  const Vec3& place = handle->LocalPosition();
  handle->SetLocalPosition({box.x + share * box.width, place.y, place.z});
}

}  // namespace engine
