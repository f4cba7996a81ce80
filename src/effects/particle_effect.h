#pragma once

#include "effects/pooled_effect.h"

namespace Tamber {

// Sparks, stars or smoke for one moment: all the particles of its template, thrown at once.
class ParticleEffect : public PooledEffect {
 public:
  float seconds = 1.5f;  // until it goes back to the pool
  FIELDS_OF(ParticleEffect, PooledEffect, seconds)

  void Play(Vec2 pos);
};

// Each moment has its template.
class OrderDeskEffect : public ParticleEffect {
 public:
  COMPONENT(OrderDeskEffect, ParticleEffect)
};

class BigDishGuestGetCoinEffect : public ParticleEffect {
 public:
  COMPONENT(BigDishGuestGetCoinEffect, ParticleEffect)
};

class BigStomachKingSitEffect : public ParticleEffect {
 public:
  COMPONENT(BigStomachKingSitEffect, ParticleEffect)
};

class GuestLineUpClickEffect : public ParticleEffect {
 public:
  COMPONENT(GuestLineUpClickEffect, ParticleEffect)
};

class ChefUpgradeEffect : public ParticleEffect {
 public:
  COMPONENT(ChefUpgradeEffect, ParticleEffect)
};

class WaiterUpgradeEffect : public ParticleEffect {
 public:
  COMPONENT(WaiterUpgradeEffect, ParticleEffect)
};

class BottomBtnClickYellowEffect : public ParticleEffect {
 public:
  COMPONENT(BottomBtnClickYellowEffect, ParticleEffect)
};

class DishUpgradeEffect : public ParticleEffect {
 public:
  COMPONENT(DishUpgradeEffect, ParticleEffect)
};

// The same, for as long as somebody works faster than usual. It stays on his desk.
class ChefSpeedUpCookEffect : public Component {
 public:
  COMPONENT(ChefSpeedUpCookEffect, Component)

  void PlayEffect();
  void StopEffect();
};

}  // namespace Tamber
