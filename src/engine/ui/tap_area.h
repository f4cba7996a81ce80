#pragma once

#include "engine/objects/component.h"
#include "engine/types/geometry.h"

namespace engine {

// A box, in the units of its object, in which a thing of the scene can be touched. Of several under the
// finger the one with the smallest world z is meant.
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
