#pragma once

#include "engine/drawing/camera.h"
#include "engine/objects/object.h"

namespace engine {

// A camera that shows one layer.
inline Camera* AddCamera(Object* object, int layer) {
  object->SetActive(false);  // until it knows which
  auto* made = object->Add<Camera>();
  made->layers = {layer};
  object->SetActive(true);
  return made;
}

}  // namespace engine
