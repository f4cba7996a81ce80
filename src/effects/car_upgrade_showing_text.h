#pragma once

#include <vector>

#include "effects/pooled_effect.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/world_text.h"
#include "engine/time/tween.h"

namespace Tamber {

// A word of praise, for an upgraded car or a good drive, with a turning light behind it.
class CarUpgradeShowingText : public PooledEffect {
 public:
  Ref<WorldText> displayText;
  Ref<SpriteRenderer> textBgLightImg;
  std::vector<Color> upgradeCarLevelToOutlineColorList, upgradeCarLevelToBgLightColorList;
  COMPONENT(CarUpgradeShowingText, PooledEffect, displayText, textBgLightImg,
            upgradeCarLevelToOutlineColorList, upgradeCarLevelToBgLightColorList)

  // In the colours of that level, counted from 1; goes back to the pool.
  void Play(const std::string& text, int upgradeCarLevel, Vec2 startPos, std::function<void()> complete = {});
  // Without the light, for a window that keeps it.
  void Play(const std::string& text, Vec2 startPos, Color textColor, std::function<void()> complete = {});
  void Stop();

 private:
  void PlaceWords(const std::string& text);
  void Appear(const std::string& text, Color outlineColor, std::function<void()> end);
};

}  // namespace Tamber
