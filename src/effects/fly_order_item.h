#pragma once

#include "effects/pooled_effect.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/time/tween.h"

namespace Tamber {

// An order, shown as the key of its car, that spins from hand to hand.
class FlyOrderItem : public PooledEffect {
 public:
  Ref<Object> body;  // spins and shrinks
  Ref<SpriteRenderer> dishSprite;
  COMPONENT(FlyOrderItem, PooledEffect, body, dishSprite)

  void Play(Sprite* key, Vec2 fromPos, Vec2 targetPos, bool isDoScale, std::function<void()> complete);
  // The flight, which can be paused and goes on later.
  const TweenHandle& GetAniTweener() const { return aniTweener; }
  using PooledEffect::Free;  // for who no longer waits for it

 private:
  TweenHandle aniTweener;
};

}  // namespace Tamber
