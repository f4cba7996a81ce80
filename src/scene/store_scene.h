#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber::inline Scene {

// One showroom of the column, as a place: its background and its layout.
class StoreScene : public Component {
 public:
  Ref<SpriteRenderer> sceneBg;
  Ref<SpriteRenderer> road;
  COMPONENT(StoreScene, Component, sceneBg, road)

  void Init(int theSceneId);
  int GetSceneId() const { return sceneId; }

  // Paints all that the showroom will show, while nothing else is to be done.
  static void Prepare(int sceneId);

  // The showroom that the camera sees at that height, and the height of its middle.
  static int PosToSceneId(float y);
  static float SceneIdToPosY(int sceneId);

 private:
  int sceneId = 0;
};

}  // namespace Tamber::inline Scene
