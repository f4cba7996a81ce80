#pragma once

#include <algorithm>
#include <cmath>

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Quillon {

class VectorUtil {
 public:
  static float FitRange(Vec2 range, float val) { return std::min(std::max(val, range.x), range.y); }
};

class FloatExtend {
 public:
  static constexpr float EPS = 1e-8f;
  static bool FloatEqual(float a, float b) { return std::abs(a - b) <= EPS; }
};

}  // namespace Quillon
