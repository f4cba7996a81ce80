#include "scene/guest/line_breaks.h"

#include <limits>
#include <vector>

#include "engine/text/word_segmenter.h"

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

// How a text is broken best from one of its characters on. A line has flaws when it is shorter or longer than the
// others, and when it tears a phrase or a word.
struct Rest {
  float flaws = 0;
  std::size_t lineEnd = 0;  // where its first line ends
};

// How bad it is to break a text before one of its characters.
std::vector<float> RateBreaks(std::string_view text, const std::vector<std::string_view>& characters) {
  constexpr float TORN_PHRASE = 16, TORN_WORD = 24;
  std::vector<float> flaws(characters.size() + 1);
  for (std::size_t i = 1; i < characters.size(); ++i) {
    if (!EndsPhrase(characters[i - 1])) flaws[i] = TORN_PHRASE;
  }
  for (const engine::TextPart& word : engine::WordSegmenter::FindWords(text)) {
    for (std::size_t i = 0; i < characters.size(); ++i) {
      const auto at = static_cast<std::size_t>(characters[i].data() - text.data());
      if (at > word.from && at < word.to) flaws[i] += TORN_WORD;
    }
  }
  return flaws;
}

// Goes from the last character to the first, so that what follows a line is known when its end is chosen.
std::vector<Rest> FindBestBreaks(const std::vector<std::string_view>& characters,
                                 const std::vector<float>& breakFlaws, std::size_t longest) {
  const std::size_t count = characters.size(), lines = (count + longest - 1) / longest;
  const float evenLength = static_cast<float>(count) / static_cast<float>(lines);
  std::vector<Rest> rests(count + 1);
  for (std::size_t from = count; from-- > 0;) {
    Rest& best = rests[from] = {std::numeric_limits<float>::max(), count};
    for (std::size_t to = from + 1; to <= count; ++to) {
      if (to - from > longest && !EndsPhrase(characters[to - 1])) break;
      if (to < count && EndsPhrase(characters[to])) continue;
      const float uneven = static_cast<float>(to - from) - evenLength;
      const float flaws = uneven * uneven + breakFlaws[to] + rests[to].flaws;
      if (flaws <= best.flaws) best = {flaws, to};
    }
  }
  return rests;
}

}  // namespace

std::string BreakLines(std::string_view text, int longest) {
  if (text.empty()) return {};
  const std::vector<std::string_view> characters = SplitCharacters(text);
  const std::vector<Rest> rests =
      FindBestBreaks(characters, RateBreaks(text, characters), static_cast<std::size_t>(longest));
  std::string lines;
  std::size_t lineEnd = rests.front().lineEnd;
  for (std::size_t i = 0; i < characters.size(); ++i) {
    if (i == lineEnd) {
      lines += '\n';
      lineEnd = rests[i].lineEnd;
    }
    lines += characters[i];
  }
  return lines;
}

}  // namespace Tamber
