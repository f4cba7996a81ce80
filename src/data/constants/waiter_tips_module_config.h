#pragma once

#include <cstdint>

#include "framework/names.h"

// The bubbles over waiters. Times are milliseconds unless told otherwise.
namespace Tamber {

struct WaiterHeadTipsModuleConfig {
  static constexpr int CD_MS = 60000;
  // When the game opens, so much of the time until the next hint has passed already.
};

}  // namespace Tamber
