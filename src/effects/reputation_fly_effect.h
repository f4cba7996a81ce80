#pragma once

#include "effects/pooled_effect.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/world_text.h"
#include "engine/ui/canvas.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

// Won or lost reputation: stays long enough to be read, then jumps into the bar that counts it.
class ReputationFlyEffect : public PooledEffect {
 public:
  Ref<SpriteRenderer> itemImg;
  Ref<WorldText> itemNumPositiveText, itemNumNegativeText;
  COMPONENT(ReputationFlyEffect, PooledEffect, itemImg, itemNumPositiveText, itemNumNegativeText)

  void Play(int number, Vec2 formPos, Vec2 targetPos, SortingLayerEnum sortingLayerEnum,
            std::function<void()> complete);
};

}  // namespace Tamber
