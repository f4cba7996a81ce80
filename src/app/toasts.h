#pragma once

#include "engine/platform/log.h"
#include "framework/names.h"

namespace Tamber::inline Manager {

// Short notices to the player. As long as there is no window manager they only reach the log.
inline void ShowNormalToast(const std::string& text, float /*seconds*/ = 1) { LogInfo("toast: {0}", text); }
inline void ShowTipsToast(const std::string& text) { LogInfo("toast: {0}", text); }

}  // namespace Tamber::inline Manager
