#pragma once

#include <string>

#include "framework/names.h"

namespace Quillon {

// Gives the JSON text of a damaged record what it has lost, from an older one: missing fields, and whole numbers that
// are none any more. Rows of lists are taken to stand where they stood. A text that says nothing gives way to the older.
std::string AddLostFields(const std::string& damaged, const std::string& older);

}  // namespace Quillon
