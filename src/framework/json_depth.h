#pragma once

#include <string_view>

#include "framework/names.h"

namespace Quillon {

// Throws when a text is nested more deeply than any of ours. Reading it, naming it in an error and destroying it would
// all overflow the stack.
void CheckDepth(std::string_view content);

}  // namespace Quillon
