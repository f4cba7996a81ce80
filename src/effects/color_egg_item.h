#pragma once

#include <string>

#include "effects/pooled_effect.h"

namespace Tamber {

// A solved clue of a colour egg. It drops out of where it was hidden and hops to the egg button.
class ColorEggItem : public PooledEffect {
 public:
  COMPONENT(ColorEggItem, PooledEffect)

  // A place in the showrooms' world, and the name of what the egg holds.
  void Init(Vec2 pos, const std::string& carSkinName);

 private:
  void DropAni(std::function<void()> complete);
  void FlyAni();
  void Remove();
};

}  // namespace Tamber
