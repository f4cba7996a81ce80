#pragma once

#include "engine/types/fields.h"

namespace Tamber {

// How a window appears and disappears.
ENUMERATION(WindowAniTypeEnum, NONE, SCALE, FADE, CUSTOM)

}  // namespace Tamber
