#pragma once

#include "effects/pooled_effect.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/world_text.h"
#include "engine/ui/canvas.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

// What a sale brought, above the customer's head.
class OrderGetCoinEffect : public PooledEffect {
 public:
  static constexpr int TEXT_OFFSET_COUNT = 7;
  static constexpr float OFFSET_RATE = 0.13f;

  Ref<SpriteRenderer> iconSpriteRenderer;
  std::string normalIcon, vipIcon;
  Ref<WorldText> tmp;
  COMPONENT(OrderGetCoinEffect, PooledEffect, iconSpriteRenderer, normalIcon, vipIcon, tmp)

  void Play(std::string valStr, Vec2 pos, bool showCoinSprite, bool isVip, SortingLayerEnum layer);
  void StayBetween(float left, float right);  // moves aside, so that all of it can be read there
};

}  // namespace Tamber
