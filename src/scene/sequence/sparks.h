#pragma once

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

// Plays the effect of that template at a place of the showrooms' world. It is gone after so many seconds.
void ShowSparks(const char* path, Vec2 pos, double seconds);

}  // namespace Tamber
