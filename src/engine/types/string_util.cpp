#include "engine/types/string_util.h"

#include <algorithm>

namespace engine {

std::string_view Trim(std::string_view text) {
  constexpr std::string_view BLANKS = " \t\r\n";
  std::size_t start = text.find_first_not_of(BLANKS);
  if (start == std::string_view::npos) return {};
  return text.substr(start, text.find_last_not_of(BLANKS) - start + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> parts;
  while (true) {
    std::size_t end = text.find(separator);
    parts.push_back(Trim(text.substr(0, end)));
    if (end == std::string_view::npos) return parts;
    text.remove_prefix(end + 1);
  }
}

std::string_view Truncate(std::string_view text, std::size_t bytes) {
  if (text.size() <= bytes) return text;
  while (bytes > 0 && (text[bytes] & 0xC0) == 0x80) --bytes;
  return text.substr(0, bytes);
}

std::string_view FirstCharacters(std::string_view text, int count) {
  const auto isBeginning = [](char c) { return (c & 0xC0) != 0x80; };
  std::size_t end = 0;
  while (end < text.size() && (!isBeginning(text[end]) || count-- > 0)) ++end;
  return text.substr(0, end);
}

bool EqualIgnoringCase(std::string_view a, std::string_view b) {
  auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
  return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                    [&](char x, char y) { return lower(x) == lower(y); });
}

}  // namespace engine
