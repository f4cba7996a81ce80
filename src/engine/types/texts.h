#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

std::string_view Trim(std::string_view text);

// The parts between separators, trimmed; an empty text has one empty part.
std::vector<std::string_view> Split(std::string_view text, char separator);

// Compares ASCII letters in any case, other characters exactly.
bool EqualInAnyCase(std::string_view a, std::string_view b);

}  // namespace engine
