#include "framework/number_text.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/types/fields.h"

namespace Quillon {

std::string DecimalText(double value, int maxDecimals) {
  const double unit = std::pow(10, maxDecimals);
  // 15 digits are what a double surely holds: they turn 100.49999999999999 back into the 100.5 that was
  // meant.
  double units = value * unit;
  engine::SetFromText(engine::TypeOf<double>(), &units, fmt::format("{:.15g}", units));
  const double rounded = std::round(units) / unit;
  return fmt::format("{}", rounded == 0 ? 0.0 : rounded);  // not -0
}

}  // namespace Quillon
