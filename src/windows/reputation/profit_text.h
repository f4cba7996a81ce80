#pragma once

#include <string>

namespace Tamber {

// A gain is written with its sign: +3, 0, -10.
inline std::string GetProfitText(int percent) { return (percent > 0 ? "+" : "") + std::to_string(percent); }

}  // namespace Tamber
