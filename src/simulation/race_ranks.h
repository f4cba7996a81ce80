#pragma once

#include <vector>

namespace Tamber {

// The player's rank in each race that he may be offered, run with the car of his that is quickest there and
// with all drive events timed that well.
std::vector<int> GetRaceRanks(float accuracy);

}  // namespace Tamber
