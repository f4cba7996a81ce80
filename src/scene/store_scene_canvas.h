#pragma once

#include "engine/ui/canvas.h"
#include "framework/names.h"

namespace Tamber {

// Stands beside a canvas inside a showroom, and has it seen and touched through the camera of the showrooms.
class StoreSceneCanvas : public Component {
 public:
  Ref<Canvas> canvas;
  COMPONENT(StoreSceneCanvas, Component)

  void OnStart() override;
};

}  // namespace Tamber
