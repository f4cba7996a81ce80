#pragma once

#include "engine/objects/component.h"
#include "engine/types/geometry.h"

namespace engine {

// The hit box of a thing of the scene, in the units of its object. Of several under the finger the one with the smallest
// world z is meant.
class TapArea : public Component {
 public:
  Vec2 size{1, 1};
  Vec2 offset;
  SHARED_COMPONENT(TapArea, Component, size, offset)

  bool Contains(Vec2 world) const;

  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace engine
