#include "framework/unicode_util.h"

#include <glib.h>

#include <memory>

#include "engine/platform/log.h"

namespace Quillon {

std::string UnicodeUtil::EncodeToByte(const std::string& str) {
  glong units = 0;
  std::unique_ptr<gunichar2, void (*)(void*)> text(
      g_utf8_to_utf16(str.data(), static_cast<glong>(str.size()), nullptr, &units, nullptr), g_free);
  std::string bytes;
  for (glong i = 0; text && i < units; ++i) {
    bytes += static_cast<char>(text.get()[i] & 255);
    bytes += static_cast<char>(text.get()[i] >> 8);
  }
  return bytes;
}

std::string UnicodeUtil::DecodeFromByte(const std::string& unicode) {
  std::u16string units;
  for (std::size_t i = 0; i + 1 < unicode.size(); i += 2) {
    units += static_cast<char16_t>(static_cast<std::uint8_t>(unicode[i]) |
                                   static_cast<std::uint8_t>(unicode[i + 1]) << 8);
  }
  std::unique_ptr<char, void (*)(void*)> text(
      g_utf16_to_utf8(reinterpret_cast<const gunichar2*>(units.data()), static_cast<glong>(units.size()),
                      nullptr, nullptr, nullptr),
      g_free);
  return text ? text.get() : "";
}

std::string UnicodeUtil::Encode(const std::string& str) {
  const std::string bytes = EncodeToByte(str);
  std::string text;
  for (std::size_t i = 0; i < bytes.size(); i += 2) {
    text += fmt::format("\\u{0:02x}{1:02x}", static_cast<std::uint8_t>(bytes[i + 1]),
                        static_cast<std::uint8_t>(bytes[i]));
  }
  return text;
}

std::string UnicodeUtil::Decode(const std::string& unicode) {
  if (unicode.size() % 6 != 0) {
    LogError("invalid unicode length:{0}", unicode.size());
    return {};
  }
  std::string bytes;
  for (std::size_t i = 0; i < unicode.size(); i += 6) {
    bytes += static_cast<char>(HexToByte(unicode.substr(i + 4, 2)));
    bytes += static_cast<char>(HexToByte(unicode.substr(i + 2, 2)));
  }
  return DecodeFromByte(bytes);
}

std::uint8_t UnicodeUtil::HexToByte(const std::string& hex) {
  if (hex.size() != 2) {
    LogError("invalid hex length:{0}", hex.size());
    return 255;
  }
  return static_cast<std::uint8_t>(std::stoi(hex, nullptr, 16));
}

}  // namespace Quillon
