#pragma once

#include <optional>
#include <string>

#include "framework/names.h"

namespace Tamber {

// While the next showroom waits to be opened, people in the one below speak of it every other time. Answers the
// key of such a line, or none.
std::optional<std::string> DrawStaffTalkOfUpstairs(int sceneId);
std::optional<std::string> DrawGuestTalkOfUpstairs(int sceneId);

}  // namespace Tamber
