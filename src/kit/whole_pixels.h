#pragma once

#include "engine/drawing/brush.h"
#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// Keeps a picture on whole pixels although it moves, for what rushes by many of them at a time, like a road:
// there it is sharp, and painted in much less time. It stands before the image that it is for:
//   <Rect name="road" with="WholePixels, Image" size="750, 380"/>
class WholePixels : public Component {
 public:
  COMPONENT(WholePixels, Component)

  void OnDraw(Brush& brush) override { brush.isStill = true; }
};

}  // namespace Tamber
