/*
 * Starts the particle systems below an object; ParticleEffect also schedules its own release,
 * while ChefSpeedUpCookEffect runs until StopEffect is called or its particles end by themselves.
 */
#include "effects/particle_effect.h"

#include "engine/particles/particles.h"

namespace Tamber {

void ParticleEffect::Play(Vec2 pos) {
  GetObject().SetPosition(pos);
  for (Particles* particles : GetObject().AllBelow<Particles>()) particles->Play();
  FreeLater(seconds);
}

void ChefSpeedUpCookEffect::PlayEffect() {
  for (Particles* particles : GetObject().AllBelow<Particles>()) particles->Play();
}

void ChefSpeedUpCookEffect::StopEffect() {
  for (Particles* particles : GetObject().AllBelow<Particles>()) particles->Stop();
}

}  // namespace Tamber
