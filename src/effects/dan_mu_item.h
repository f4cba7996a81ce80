#pragma once

#include "effects/pooled_effect.h"
#include "engine/text/world_text.h"

namespace Tamber {

// A comment that crosses the screen from right to left.
class DanMuItem : public PooledEffect {
 public:
  Ref<WorldText> content;
  COMPONENT(DanMuItem, PooledEffect, content)

  // Sets off after `playIndex` seconds and reports that number when it is over.
  void Play(int playIndex, float startPosY, const std::string& text, std::function<void(int)> complete);
};

}  // namespace Tamber
