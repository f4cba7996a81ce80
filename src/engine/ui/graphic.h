#pragma once

#include "engine/objects/component.h"
#include "engine/types/geometry.h"

namespace engine {

// Something that is seen within its object's rectangle: an image or a text.
class Graphic : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Color color;
  bool touchable = true;  // takes the finger away from what lies below
  FIELDS_OF(Graphic, Component, color, touchable)

  void SetAlpha(float alpha) { color.a = alpha; }
};

}  // namespace engine
