#pragma once

#include "effects/pooled_effect.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/time/tween.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

// Both ends are places of the user interface, or the start is one of the showrooms.
ENUMERATION(FlyTypeEnum, SCENE_TO_UI, UI_TO_UI)

// An icon on its way to where it is counted.
class FlyItem : public PooledEffect {
 public:
  static constexpr float KEEP_SCALE = -1;

  Ref<SpriteRenderer> spriteRenderer;
  float moveSpeed = 1.3f;
  Ease easeType = Ease::IN_SINE;
  SHARED_COMPONENT(FlyItem, PooledEffect, spriteRenderer, moveSpeed, easeType)

  // An icon whose start can't be seen arrives at once.
  void PlayAnim(Vec2 fromPos, Vec2 toPos, std::function<void()> complete, FlyTypeEnum type,
                float toScale = KEEP_SCALE);
  // Both also change an icon in the air, and hold for one flight.
  void SetSpeed(float speed);
  void SetTweenerEase(Ease type);
  void SetLayerOrder(SortingLayerEnum layerEnum, int order);

  void OnCreate() override;

 private:
  void Arrive(const std::function<void()>& complete);

  TweenHandle flight;
  float usualSpeed = 1;
  Ease usualEase{};
};

}  // namespace Tamber
