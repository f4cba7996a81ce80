#pragma once

#include <random>
#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "engine/types/geometry.h"

namespace engine {

class Object;
class Sprite;

// Throws small pictures about: sparks, confetti, smoke. Lengths are design pixels, times are seconds of the
// game, and pairs are the ends of a range out of which each particle gets its own.
class Particles : public Component {
 public:
  std::vector<std::string> sprites;  // resource paths; each particle shows one of them
  int burst = 0;                     // thrown at once at the start
  float rate = 0;                    // and then so many a second
  float duration = 1;                // of one round
  bool loops = false;
  bool playsAtOnce = true;      // whenever it becomes active
  bool destroysObject = false;  // when the last particle is gone

  Vec2 area;           // they start anywhere in a box of that size
  float angle = 90;    // the way they fly: 0 is to the right, 90 up
  float spread = 360;  // degrees around it
  Vec2 speed{100, 200};
  float gravity = 0;  // lost of the speed upwards in each second
  float drag = 0;     // share of the speed lost in each second
  Vec2 lifetime{0.5f, 1};
  Vec2 scale{1, 1};
  float endScale = 1;  // times its first scale
  Vec2 turn;           // at the start, in degrees
  Vec2 spin;           // degrees a second
  Color color;
  Color endColor{1, 1, 1, 0};
  bool glows = false;        // brightens what is behind it
  bool staysBehind = false;  // does not move with its object once thrown
  std::string sortingLayer;  // "": it is painted where its parent is, whatever the order
  int sortingOrder = 0;
  SHARED_COMPONENT(Particles, Component, sprites, burst, rate, duration, loops, playsAtOnce, destroysObject,
                   area, angle, spread, speed, gravity, drag, lifetime, scale, endScale, turn, spin, color,
                   endColor, glows, staysBehind, sortingLayer, sortingOrder)

  void Play();  // from the start
  void Stop();  // throws no more; those in the air fly on
  void Clear() { flying_.clear(); }
  bool IsPlaying() const { return isEmitting_ || !flying_.empty(); }
  std::size_t Count() const { return flying_.size(); }
  // Particles move along with that object instead of their own.
  void SetSpace(Object* space) { space_ = space; }

  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;
  void OnDraw(Brush& brush) override;

 private:
  struct Particle {
    const Sprite* sprite;
    Vec2 place, speed;
    float age, lifetime, scale, turn, spin;
  };
  void Emit(float age);
  void Advance(Particle& particle, float seconds) const;
  float Between(Vec2 range);
  Affine ToWorld(const Object& object) const;  // from design pixels
  Affine SpaceToWorld() const;

  std::vector<const Sprite*> sprites_;
  std::vector<Particle> flying_;
  Ref<Object> space_;
  bool isEmitting_ = false;
  float time_ = 0;            // of this round
  float due_ = 0;             // particles to be thrown, in parts of one
  std::minstd_rand numbers_;  // apart from the game's dice, which looks must not disturb
};

}  // namespace engine
