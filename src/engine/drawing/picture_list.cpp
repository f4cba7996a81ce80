/*
 * Turns the manifest's text into patterns with their looks, once, and then answers from them which
 * look a path gets. Find tries the lines in their order: Fits compares a pattern with the path and
 * notes what the names in braces stand for, and Fill puts these values into a copy of the look, so
 * the stored lines stay as they were read.
 */
#include "engine/drawing/picture_list.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <sstream>

#include "engine/platform/log.h"

namespace engine {

namespace {

// What each name in braces stands for.
using Names = std::vector<std::pair<std::string_view, std::string_view>>;

// Compares character by character up to a brace, gives the name the longest run of letters and
// digits, and calls itself for the rest. It does not try a shorter run: "{a}x" does not fit "12x",
// as the name takes the x, too. After a failure names may hold leftovers.
bool Fits(std::string_view pattern, std::string_view path, Names& names) {
  while (!pattern.empty() && pattern.front() != '{') {
    if (path.empty() || path.front() != pattern.front()) return false;
    pattern.remove_prefix(1);
    path.remove_prefix(1);
  }
  if (pattern.empty()) return path.empty();
  const std::size_t end = pattern.find('}');
  const auto isPart = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) != 0; };
  const auto length = static_cast<std::size_t>(std::ranges::find_if_not(path, isPart) - path.begin());
  if (length == 0 || end == std::string_view::npos) return false;
  names.emplace_back(pattern.substr(0, end + 1), path.substr(0, length));
  return Fits(pattern.substr(end + 1), path.substr(length), names);
}

std::string Fill(std::string text, const Names& names) {
  for (const auto& [name, value] : names) {
    // This ends because a value has only letters and digits, and so brings no new brace into the
    // text.
    for (std::size_t at; (at = text.find(name)) != std::string::npos;) text.replace(at, name.size(), value);
  }
  return text;
}

bool ReadNumber(std::string_view text, float& number) {
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The number must reach to the end of the text, so "2x" is refused, and so are 0 and negative
  // numbers.
  return error == std::errc() && end == text.data() + text.size() && number > 0;
}

bool ReadOption(std::string_view option, Look& look) {
  const std::size_t equals = option.find('=');
  if (equals == std::string_view::npos) return false;
  const std::string_view name = option.substr(0, equals), value = option.substr(equals + 1);
  if (name == "part") return look.part = value, true;
  if (name == "style") return look.style = value, true;
  if (name == "scale") return ReadNumber(value, look.scale);
  if (name != "size") return false;
  const std::size_t by = value.find('x');
  return by != std::string_view::npos && ReadNumber(value.substr(0, by), look.fit.x) &&
         ReadNumber(value.substr(by + 1), look.fit.y);
}

}  // namespace

PictureList::PictureList(std::string_view text) {
  std::istringstream stream{std::string(text)};
  std::string row;
  for (int number = 1; std::getline(stream, row); ++number) {
    std::istringstream words(row.substr(0, row.find('#')));
    Line line;
    // Blank rows and mere remarks are passed over without a message, but still counted, so that
    // the number logged is that of the row in the text.
    if (!(words >> line.path)) continue;
    bool isSound = static_cast<bool>(words >> line.look.drawing);
    for (std::string option; words >> option;) isSound = ReadOption(option, line.look) && isSound;
    if (isSound) {
      lines_.push_back(std::move(line));
    } else {
      LogError("pictures.txt:{0}: can't read \"{1}\"", number, row);
    }
  }
}

std::optional<Look> PictureList::Find(std::string_view path) const {
  for (const Line& line : lines_) {
    Names names;
    if (!Fits(line.path, path, names)) continue;
    Look look = line.look;
    for (std::string* text : {&look.drawing, &look.part, &look.style}) *text = Fill(std::move(*text), names);
    return look;
  }
  return std::nullopt;
}

}  // namespace engine
