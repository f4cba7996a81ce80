#pragma once

#include "framework/names.h"

namespace Tamber {

// So far from the middle things may reach to the right, in units, before the buttons of the home screen lie over
// them.
inline constexpr float FREE_RIM = 2.67f;

// The same to the left, where only the picture ends.
inline constexpr float LEFT_RIM = -3.7f;

// Between these two places lies whatever is dropped for the player to pick up, so that no tap on it goes to a
// button instead.
inline constexpr float LEFTMOST_DROP = -2.5f, RIGHTMOST_DROP = FREE_RIM - 0.4f;

}  // namespace Tamber
