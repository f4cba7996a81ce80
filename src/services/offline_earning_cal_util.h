#pragma once

#include "framework/big_number.h"

namespace Tamber {

// How much of an absence counts, and what it earns.
struct OfflineEarningCalUtil {
  static std::int64_t ComputeEffectOfflineTimeMs(std::int64_t offlineDurationMs);
  static BigNumber ComputedOfflineEarning(std::int64_t offlineDurationMs);
};

}  // namespace Tamber
