#include "framework/translation.h"

#include <algorithm>
#include <string_view>
#include <vector>

namespace Quillon {

namespace {

// What stands before, between and behind the placeholders of a text.
std::vector<std::string> SplitAtPlaceholders(const std::string& text) {
  std::vector<std::string> phrases(1);
  bool isPlaceholder = false;
  for (char c : text) {
    if (c == '{') phrases.emplace_back();
    isPlaceholder = c == '{' || (isPlaceholder && c != '}');
    if (!isPlaceholder && c != '}') phrases.back() += c;
  }
  return phrases;
}

// The "x" of "x40" and the bracket of "(5)" belong to no language, also where one of them writes a text without.
bool IsWords(const std::string& phrase) {
  return std::ranges::any_of(phrase, [](unsigned char c) { return c > 127; });
}

}  // namespace

Translation::Translation(const Texts& from, const Texts& to) {
  for (const auto& [key, text] : from) {
    const auto translated = to.find(key);
    if (translated == to.end()) continue;
    const std::vector<std::string> old = SplitAtPlaceholders(text);
    const std::vector<std::string> now = SplitAtPlaceholders(translated->second);
    if (old.size() != now.size()) continue;
    for (std::size_t i = 0; i < old.size(); ++i) {
      if (IsWords(old[i])) phrases.emplace(old[i], now[i]);
    }
  }
}

// From the left, always the longest phrase that fits.
std::string Translation::operator()(const std::string& text) const {
  if (phrases.empty()) return text;
  std::string result;
  for (std::string_view rest = text; !rest.empty();) {
    std::size_t length = rest.size();
    auto phrase = phrases.end();
    while (length > 0 && (phrase = phrases.find(rest.substr(0, length))) == phrases.end()) --length;
    result += length > 0 ? phrase->second : std::string(1, rest.front());
    rest.remove_prefix(std::max<std::size_t>(length, 1));
  }
  return result;
}

}  // namespace Quillon
