#pragma once

#include "effects/pooled_effect.h"
#include "engine/text/world_text.h"
#include "engine/time/tween.h"

namespace Tamber {

// A short text that rises and fades.
class StringShowEffect : public PooledEffect {
 public:
  Ref<WorldText> text;
  COMPONENT(StringShowEffect, PooledEffect, text)

  // Moves by `change` in `time` seconds and is gone by then.
  void Init(const std::string& str, Vec2 pos, Vec3 change, float time, float delay);
  void SetColor(Color color);  // until it has gone
  void MakeRoom();             // hurries out of the way of the next one

  void OnCreate() override { usualColor = text->color; }

 private:
  std::shared_ptr<Sequence> show;
  Color usualColor;
};

}  // namespace Tamber
