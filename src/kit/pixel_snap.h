#pragma once

#include "engine/drawing/brush.h"
#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// Keeps a picture on whole pixels although it moves, for what rushes by many of them at a time, like a road:
// there it is sharp, and painted in much less time. It stands before the image that it is for:
//   <Rect name="road" with="PixelSnap, Image" size="750, 380"/>
class PixelSnap : public Component {
 public:
  COMPONENT(PixelSnap, Component)

  void OnDraw(Brush& brush) override { brush.isStill = true; }
};

}  // namespace Tamber
