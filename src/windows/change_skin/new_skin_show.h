#pragma once

#include "data/tables/car_skin_config.h"

namespace Tamber {

// Takes the player to the car, which gets its new skin before his eyes. During a fever the view stays where it
// is.
void ShowNewSkin(const CarSkinConfig::CarSkinDetailConfig& skin);
// Draws the car anew, in what it wears now.
void RedrawCar(const CarSkinConfig::CarSkinDetailConfig& skin);

}  // namespace Tamber
