#pragma once

#include "framework/names.h"

namespace Tamber {

// How far the player has furnished a car by now: 1, 2 or 3.
int GetCarLook(int carId);

}  // namespace Tamber
