#pragma once

#include <string>
#include <string_view>

namespace engine {

// A text in the form that names and values of queries and forms have: a space is "+", and every byte that is
// no plain letter, digit or one of - _ . ~ * ( ) is "%" with two hexadecimal digits.
std::string UrlEscape(std::string_view text);

}  // namespace engine
