#pragma once

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

// What is dropped for the player leaps to one side of where it appears, and lands a little lower.
Vec2 DrawDropWay();

inline constexpr float DROP_SECONDS_PER_UNIT = 0.75f;

}  // namespace Tamber
