#include "scene/store_scene_canvas.h"

#include "engine/objects/object.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

void StoreSceneCanvas::OnStart() {
  canvas = Get<Canvas>();
  canvas->GetObject().SetLayerBelow(LayerEnum::STORE_SCENE);
}

}  // namespace Tamber
