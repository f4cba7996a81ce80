#pragma once

#include <algorithm>
#include <limits>
#include <type_traits>

#include "engine/platform/log.h"
#include "framework/names.h"

namespace Tamber::inline Service {

// Brings a number of a loaded record back to where play can have left it.
template <class Number>
void HoldInRange(const char* name, Number& number, std::type_identity_t<Number> lowest,
                 std::type_identity_t<Number> highest = std::numeric_limits<Number>::max() / 2) {
  if (number >= lowest && number <= highest) return;
  LogError("damaged {0}:{1}", name, number);
  number = std::clamp(number, lowest, highest);
}

}  // namespace Tamber::inline Service
