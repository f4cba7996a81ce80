#pragma once

#include <cstdint>
#include <string>

#include "framework/names.h"

namespace Quillon {

// Texts as escapes of their UTF-16 units: A is \u0041. What is no such text gives "" and an error in the log.
class UnicodeUtil {
 public:
  static std::string Encode(const std::string& str);
  static std::string Decode(const std::string& unicode);
  static std::uint8_t HexToByte(const std::string& hex);

  static std::string EncodeToByte(const std::string& str);  // the units, low byte first
  static std::string DecodeFromByte(const std::string& unicode);
};

}  // namespace Quillon
