#pragma once

#include "framework/names.h"

namespace Tamber {

// So far from the middle things may reach to the right, in units, before the buttons of the home screen lie over
// them.
inline constexpr float FREE_RIM = 2.67f;

}  // namespace Tamber
