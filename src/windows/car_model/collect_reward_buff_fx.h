#pragma once

#include <functional>

#include "engine/particles/particles.h"
#include "framework/names.h"

namespace Tamber {

// A burst where a bonus has come into force.
class CollectRewardBuffFx : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Particles> explosionFx;
  COMPONENT(CollectRewardBuffFx, Component, explosionFx)

  // Goes on while the sparks still fly.
  void PlayExplosionFx(std::function<void()> complete = {});
};

}  // namespace Tamber
