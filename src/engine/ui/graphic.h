#pragma once

#include "engine/objects/component.h"
#include "engine/types/geometry.h"

namespace engine {

// Something that is seen within its object's rectangle: an image or a text.
class Graphic : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Color color;
  bool touchable = false;  // takes the finger away from what lies below, without answering it
  FIELDS_OF(Graphic, Component, color, touchable)

  void SetAlpha(float alpha) { color.a = alpha; }
};

}  // namespace engine
