#pragma once

#include "effects/pooled_effect.h"
#include "engine/drawing/sprite_renderer.h"

namespace Tamber {

// An order, shown as the key of its car, that spins from hand to hand.
class FlyOrderItem : public PooledEffect {
 public:
  Ref<Object> body;  // spins and shrinks
  Ref<SpriteRenderer> dishSprite;
  COMPONENT(FlyOrderItem, PooledEffect, body, dishSprite)

  void Play(Sprite* key, Vec2 fromPos, Vec2 targetPos, bool isDoScale, std::function<void()> complete);
  using PooledEffect::Free;  // for who no longer waits for it
};

}  // namespace Tamber
