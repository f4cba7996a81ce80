#pragma once

#include "framework/window_base.h"

namespace Tamber {

// Everybody has left for Mars; the launch pad is free. Some devices lead to the game's page in their store.
class RocketSceneFinishWindow : public WindowBase {
 public:
  COMPONENT(RocketSceneFinishWindow, WindowBase)
  METHODS(RocketSceneFinishWindow, SureBtnClick)

  void SureBtnClick();
};

}  // namespace Tamber
