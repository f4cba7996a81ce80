#pragma once

#include <stdexcept>
#include <string>
#include <utility>

#include "data/lookup.h"

namespace Tamber {

template <class Enumeration>
using EnumText = std::pair<Enumeration, const char*>;

// The text that belongs to the member. Throws std::invalid_argument, with the parameter's name, when it has
// none.
template <class Enumeration, std::size_t N>
std::string TextOf(const EnumText<Enumeration> (&texts)[N], Enumeration member, const char* parameter) {
  if (const auto* found = FindBy(texts, &EnumText<Enumeration>::first, member)) return found->second;
  throw std::invalid_argument(std::string(parameter) + ": " + std::to_string(static_cast<int>(member)));
}

}  // namespace Tamber
