#pragma once

#include <string>

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Quillon {

class ColorUtil {
 public:
  // An opaque colour of six hexadecimal digits, RRGGBB. Another length gives black, after an error in the
  // log; other characters throw std::invalid_argument.
  static Color GetColor(const std::string& colorStr);

  static int GetColorIntVal(const std::string& colorStr);
  static float GetColorFloatVal(const std::string& colorStr) {
    return GetColorFloatVal(GetColorIntVal(colorStr));
  }
  static float GetColorFloatVal(int colorVal) { return static_cast<float>(colorVal) / 255; }
};

}  // namespace Quillon
