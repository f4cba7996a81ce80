#pragma once

#include "engine/armature/armature.h"
#include "engine/particles/particles.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"

namespace Tamber {

// The new map unrolls, and flies into the button that will open it.
class SceneMapFlyAnimationWindow : public WindowBase {
 public:
  Ref<Image> mask;
  Ref<Object> mapTransform;
  Ref<CanvasGroup> canvasGroup;
  Ref<Armature> mapAnim;
  COMPONENT(SceneMapFlyAnimationWindow, WindowBase, mask, mapTransform, canvasGroup, mapAnim)

  void OnStart() override;
  void ScaleAndMove();

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }
};

// On the map that unrolls: once it has, it leaves with a trail of stars.
class MapAnim : public Component {
 public:
  Ref<SceneMapFlyAnimationWindow> parent;
  Ref<Particles> orbTrack;
  COMPONENT(MapAnim, Component, parent, orbTrack)
  METHODS(MapAnim, PlayOrbTrack)

  void PlayOrbTrack() {
    orbTrack->Play();
    parent->ScaleAndMove();
  }
};

}  // namespace Tamber
