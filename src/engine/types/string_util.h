#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

std::string_view Trim(std::string_view text);

// The parts between separators, trimmed; an empty text has one empty part.
std::vector<std::string_view> Split(std::string_view text, char separator);

// The text, or its beginning when it has more bytes than that. No character is cut in two.
std::string_view Truncate(std::string_view text, std::size_t bytes);

std::string_view FirstCharacters(std::string_view text, int count);

// Compares ASCII letters in any case, other characters exactly.
bool EqualIgnoringCase(std::string_view a, std::string_view b);

}  // namespace engine
