#include "framework/font_loader.h"

#include <map>
#include <optional>

#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "engine/text/fonts.h"
#include "engine/types/string_util.h"

namespace Quillon {

const std::string* FontLoader::GetFontByFontName(const std::string& fontName) {
  static std::map<std::string, std::optional<std::string>> fontDict;
  const auto [font, isNew] = fontDict.try_emplace(fontName);
  if (isNew) {
    const std::string path = "font/" + fontName;
    const std::string family(Trim(ReadResource(path).value_or("")));
    if (HasFont(family)) {
      font->second = family;
    } else {
      LogError("load font error: {0}", path);
    }
  }
  return font->second ? &*font->second : nullptr;
}

}  // namespace Quillon
