#pragma once

#include <string>

#include "engine/ui/button.h"
#include "shell/window_mgr.h"

namespace Tamber {

// Taps the button of that name in the open windows; false when none can be seen.
inline bool Tap(const std::string& name) {
  for (Button* button : WindowMgr::instance->GetObject().AllBelow<Button>()) {
    if (button->GetObject().name != name) continue;
    button->OnTouchClick({});
    return true;
  }
  return false;
}

}  // namespace Tamber
