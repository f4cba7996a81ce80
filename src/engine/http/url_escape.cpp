#include "engine/http/url_escape.h"

#include <fmt/core.h>

namespace engine {

std::string UrlEscape(std::string_view text) {
  static constexpr std::string_view SPECIAL = "&;:<>=?'/\\!#%+$,{}|^[]@\"`";
  std::string escaped;
  for (const char character : text) {
    const auto byte = static_cast<unsigned char>(character);
    if (character == ' ') {
      escaped += '+';
    } else if (byte < 32 || byte > 126 || SPECIAL.find(character) != std::string_view::npos) {
      escaped += fmt::format("%{:02x}", byte);
    } else {
      escaped += character;
    }
  }
  return escaped;
}

}  // namespace engine
