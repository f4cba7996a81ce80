#pragma once

#include <string>

namespace engine {

// The system's clipboard. Without a window it is one of the program's own.
void CopyToClipboard(const std::string& text);
std::string ReadClipboard();

}  // namespace engine
