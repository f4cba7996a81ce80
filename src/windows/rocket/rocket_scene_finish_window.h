#pragma once

#include "framework/window_base.h"

namespace Tamber::inline Scene::inline Window::inline SceneUnlock {

// Everybody has left for Mars; the launch pad is free.
class RocketSceneFinishWindow : public WindowBase {
 public:
  COMPONENT(RocketSceneFinishWindow, WindowBase)
  METHODS(RocketSceneFinishWindow, SureBtnClick)

  void SureBtnClick();
};

}  // namespace Tamber::inline Scene::inline Window::inline SceneUnlock
