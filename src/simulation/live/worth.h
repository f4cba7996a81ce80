#pragma once

#include "framework/names.h"

namespace Tamber {

// What a showroom earns, in coins a second.
struct Worth {
  double passive = 0;  // while nobody looks
  double watched = 0;
  double played = 0;  // while somebody takes part
};

// Of a game in which that showroom is the newest, and that share of all its upgrades is bought, the cheapest
// first.
Worth MeasureWorth(int sceneId, double share, double seconds);

}  // namespace Tamber
