#include "scene/guest/line_breaks.h"

#include <limits>
#include <vector>

namespace Tamber {

namespace {

std::vector<std::string_view> SplitCharacters(std::string_view text) {
  std::vector<std::string_view> characters;
  while (!text.empty()) {
    std::size_t bytes = 1;
    while (bytes < text.size() && (text[bytes] & 0xC0) == 0x80) ++bytes;
    characters.push_back(text.substr(0, bytes));
    text.remove_prefix(bytes);
  }
  return characters;
}

bool EndsPhrase(std::string_view character) {
  constexpr std::string_view ENDINGS = "，。！？、；：…）」』”’,.!?";
  return ENDINGS.find(character) != std::string_view::npos;
}

}  // namespace

std::string BreakLines(std::string_view text, int longest) {
  constexpr float TORN_PHRASE = 16;
  if (text.empty()) return {};
  const std::vector<std::string_view> characters = SplitCharacters(text);
  const int count = static_cast<int>(characters.size());
  const auto endsPhrase = [&](int i) { return EndsPhrase(characters[static_cast<std::size_t>(i)]); };
  const float even = static_cast<float>(count) / static_cast<float>((count + longest - 1) / longest);
  // From the last character to the first: how well the rest can be broken, and where its first line ends.
  std::vector<std::pair<float, int>> rest(characters.size() + 1);
  for (int from = count - 1; from >= 0; --from) {
    auto& best = rest[static_cast<std::size_t>(from)] = {std::numeric_limits<float>::max(), count};
    for (int to = from + 1; to <= count && (to - from <= longest || endsPhrase(to - 1)); ++to) {
      if (to < count && endsPhrase(to)) continue;
      const float uneven = static_cast<float>(to - from) - even;
      const float torn = to == count || endsPhrase(to - 1) ? 0 : TORN_PHRASE;
      const float flaws = uneven * uneven + torn + rest[static_cast<std::size_t>(to)].first;
      if (flaws <= best.first) best = {flaws, to};
    }
  }
  std::string lines;
  for (int i = 0, end = rest.front().second; i < count; ++i) {
    if (i == end) {
      lines += '\n';
      end = rest[static_cast<std::size_t>(i)].second;
    }
    lines += characters[static_cast<std::size_t>(i)];
  }
  return lines;
}

}  // namespace Tamber
