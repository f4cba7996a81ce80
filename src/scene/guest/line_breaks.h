#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"

namespace Tamber {

// Breaks what somebody says into lines of about the same length, between phrases where there is room. What ends a
// phrase never begins a line; it may hang over.
std::string BreakLines(std::string_view text, int longest);

}  // namespace Tamber
