#pragma once

#include <functional>

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// Lets a tile drop onto its window: it flashes as it lands, and a ring spreads around it. Completes when the
// ring is gone.
void LandTile(CanvasGroup& tile, Image& flash, Image& ring, std::function<void()> complete = {});

}  // namespace Tamber
