/*
 * Counts open brackets in one pass without recursion: the 100th level passes, the 101st throws.
 */
#include "framework/json_depth.h"

#include <stdexcept>

namespace Quillon {

void CheckDepth(std::string_view content) {
  constexpr int DEEPEST = 100;
  int depth = 0;
  bool isQuoted = false;
  for (std::size_t i = 0; i < content.size(); ++i) {
    const char c = content[i];
    if (c == '"') isQuoted = !isQuoted;
    if (isQuoted) {
      // Skips the escaped character, so that \" does not end the string.
      if (c == '\\') ++i;
    } else if (c == '[' || c == '{') {
      if (++depth > DEEPEST) throw std::runtime_error("nested too deeply");
    } else if (c == ']' || c == '}') {
      --depth;
    }
  }
}

}  // namespace Quillon
