#pragma once

#include "engine/objects/object.h"
#include "engine/ui/canvas.h"
#include "framework/names.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

// Stands beside a canvas inside a showroom, and has it seen and touched through the camera of the showrooms.
class StoreSceneCanvas : public Component {
 public:
  Ref<Canvas> canvas;
  COMPONENT(StoreSceneCanvas, Component)

  void OnStart() override {
    canvas = Get<Canvas>();
    canvas->GetObject().SetLayerBelow(LayerEnum::STORE_SCENE);
  }
};

}  // namespace Tamber
