#pragma once

#include <string>

#include "framework/names.h"

namespace Quillon {

// Gives the JSON text of a damaged record the fields that it has lost, from an older one. Rows of lists are taken to
// stand where they stood.
std::string AddLostFields(const std::string& damaged, const std::string& older);

}  // namespace Quillon
