#pragma once

#include "engine/objects/object.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// Lets the title of a window with rewards come: a light goes on behind it, and it pops up.
void ShowRewardTitle(Object* title, Image* light, float brightness = 1);

}  // namespace Tamber
