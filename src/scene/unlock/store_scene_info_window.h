#pragma once

#include "framework/window_base.h"

namespace Tamber {

// Explains how the earning is counted that later showrooms ask for.
class StoreSceneInfoWindow : public WindowBase {
 public:
  COMPONENT(StoreSceneInfoWindow, WindowBase)
};

}  // namespace Tamber
