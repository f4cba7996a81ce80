#pragma once

#include <string>

namespace engine {

// Whether the system has letters of that name.
bool HasFont(const std::string& family);

}  // namespace engine
