#pragma once

#include <string>

#include "framework/names.h"

namespace Quillon {

// The game's own letters, in the shapes of mainland and of Taiwan.
struct FontName {
  static constexpr const char* SI_YUAN_REGULAR = "SourceHanSansCN-Regular";
  static constexpr const char* SI_YUAN_TRADITIONAL = "SourceHanSansTW-Regular";
  static constexpr const char* PACKAGE = "fonts-noto-cjk";  // which brings them
};

// Finds fonts. The system has them; the resource font/NAME tells under which name.
class FontLoader {
 public:
  // For SetFont; null, with one error in the log, when the system doesn't have it. Each is looked for once.
  static const std::string* GetFontByFontName(const std::string& fontName);
};

}  // namespace Quillon
