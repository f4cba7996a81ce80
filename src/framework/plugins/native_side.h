#pragma once

#include <string>
#include <vector>

#include "framework/names.h"

namespace Quillon {

// Calls a part of the program that the device provides and the game knows by names only: a class, a method,
// and arguments in their order. Here a desktop plays the device: what would only be felt or seen outside the
// game is a line in the log. An answer that takes time comes as a message to a named object. "" when there is
// nothing to answer, or, with an error in the log, no such method.
std::string CallNative(const std::string& className, const std::string& method,
                       const std::vector<std::string>& arguments = {});

}  // namespace Quillon
