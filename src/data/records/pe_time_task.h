#pragma once

#include <functional>

#include "framework/names.h"

namespace Tamber::inline Model {

// One entry of the timed tasks. Times are milliseconds of game time.
struct PeTimeTask {
  int id = 0;
  float destTime = 0;  // when it is due
  std::function<void()> callBack;
  int count = 0;  // runs to go; below 0 without end
  float delay = 0;
};

}  // namespace Tamber::inline Model
