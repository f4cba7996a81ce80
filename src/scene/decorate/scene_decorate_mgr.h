#pragma once

#include "scene/abstract_store_scene_component.h"

namespace Tamber {

// The decorations of a showroom: all that stand anywhere in it.
class SceneDecorateMgr : public AbstractStoreSceneComponent {
 public:
  COMPONENT(SceneDecorateMgr, AbstractStoreSceneComponent)

  void Init() override;
};

}  // namespace Tamber
