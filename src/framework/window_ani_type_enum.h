#pragma once

#include "engine/types/fields.h"

namespace Tamber::inline Enum {

// How a window appears and disappears.
ENUMERATION(WindowAniTypeEnum, NONE, SCALE, FADE, CUSTOM)

}  // namespace Tamber::inline Enum
