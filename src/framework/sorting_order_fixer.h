#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Quillon {

// Y-sorting: takes the painting order of its object's picture, armature, text or canvas from the height at which it
// stands: what is lower on the floor is nearer to the viewer.
class SortingOrderFixer : public Component {
 public:
  float yOffset = 0;
  SHARED_COMPONENT(SortingOrderFixer, Component, yOffset)

  void Refresh();
  static int GetSortingOrder(float y);

  void OnCreate() override { Refresh(); }
};

}  // namespace Quillon
