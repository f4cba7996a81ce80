#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// Two pictures side by side, each as wide as the screen, pass by to the left: the one that has left the view
// joins the other's end. The distance is in design pixels.
void ScrollBackground(Object& first, Object& second, float distance);

}  // namespace Tamber
