#pragma once

#include "framework/window_base.h"

namespace Tamber::inline Scene {

// Explains how the earning is counted that later showrooms ask for.
class StoreSceneInfoWindow : public WindowBase {
 public:
  COMPONENT(StoreSceneInfoWindow, WindowBase)
};

}  // namespace Tamber::inline Scene
