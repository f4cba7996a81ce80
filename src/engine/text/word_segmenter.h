#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct TextPart {
  std::size_t from, to;  // in bytes
};

// Chinese has no spaces, so a line could end in the middle of any word. These parts of a text stay on one line:
// words with their particles, names, questions like "要不要", and a number with what it counts.
class WordSegmenter {
 public:
  static inline std::vector<std::string> names;  // which no dictionary knows

  static std::vector<TextPart> FindWords(std::string_view text);
};

// What stands between two marks, with the mark at its end.
std::vector<TextPart> FindPhrases(std::string_view text);

}  // namespace engine
