#include "framework/color_util.h"

#include <charconv>
#include <stdexcept>

#include "engine/platform/log.h"
#include "engine/types/string_util.h"

namespace Quillon {

namespace {

int ReadHex(std::string_view text) {
  unsigned number = 0;  // no sign
  const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), number, 16);
  if (error != std::errc() || stop != text.data() + text.size()) {
    throw std::invalid_argument("not hexadecimal: " + std::string(text));
  }
  return static_cast<int>(number);
}

}  // namespace

Color ColorUtil::GetColor(const std::string& colorStr) {
  if (colorStr.size() != 6) {
    LogError("invalid color str:{0}", colorStr);
    return {0, 0, 0, 1};
  }
  const int rgb = ReadHex(colorStr);
  return {GetColorFloatVal(rgb >> 16), GetColorFloatVal(rgb >> 8 & 255), GetColorFloatVal(rgb & 255), 1};
}

int ColorUtil::GetColorIntVal(const std::string& colorStr) {
  LogInfo("colorStr:{0}", colorStr);
  return ReadHex(Trim(colorStr));
}

}  // namespace Quillon
