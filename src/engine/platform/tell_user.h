#pragma once

#include <string>

namespace engine {

// Says on standard error what has to be known also where there is no log: why the game can't start, go on or save.
void TellUser(const std::string& message);

}  // namespace engine
