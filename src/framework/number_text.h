#pragma once

#include <string>

namespace Quillon {

// A number with at most so many decimals, rounded half away from zero as its decimal text reads (1.005 gives
// 1.01), without trailing zeros: 12.34, 1.5, 3.
std::string DecimalText(double value, int maxDecimals);

}  // namespace Quillon
