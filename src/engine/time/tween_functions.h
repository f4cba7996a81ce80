#pragma once

#include "engine/objects/world.h"
#include "engine/time/tween.h"

// The kinds of tweens. Those of pictures, texts and bars stand beside them in engine/ui.
namespace engine::tween {

// Any value: read when it begins, written at each update. T needs +, - and * float.
template <class T>
class ValueTween : public Tween {
 public:
  ValueTween(std::function<T()> get, std::function<void(const T&)> set, T to, float seconds, bool relative)
      : Tween(seconds), get_(std::move(get)), set_(std::move(set)), to_(to), relative_(relative) {}

 protected:
  void Begin() override {
    from_ = get_();
    if (relative_) to_ = from_ + to_;
  }
  void Show(float progress) override { set_(progress == 1 ? to_ : from_ + (to_ - from_) * progress); }

 private:
  std::function<T()> get_;
  std::function<void(const T&)> set_;
  T from_{}, to_;
  bool relative_;
};

template <class T>
TweenHandle Value(Tracked* target, std::type_identity_t<std::function<T()>> get,
                  std::type_identity_t<std::function<void(const T&)>> set, const T& to, float seconds,
                  bool relative = false) {
  return World::Current().GetTweens().Add(
      target, std::make_shared<ValueTween<T>>(std::move(get), std::move(set), to, seconds, relative));
}

TweenHandle Move(Object* object, Vec3 to, float seconds);  // in the world
TweenHandle MoveX(Object* object, float x, float seconds);
TweenHandle MoveY(Object* object, float y, float seconds);
TweenHandle MoveBySpeed(Object* object, Vec3 to, float unitsPerSecond);
TweenHandle LocalMove(Object* object, Vec3 to, float seconds);
TweenHandle LocalMoveX(Object* object, float x, float seconds);
TweenHandle LocalMoveY(Object* object, float y, float seconds);
TweenHandle LocalMoveBy(Object* object, Vec3 by, float seconds);
TweenHandle Scale(Object* object, Vec3 to, float seconds);
TweenHandle Scale(Object* object, float to, float seconds);
TweenHandle ScaleX(Object* object, float to, float seconds);
// Degrees about z; By turns past 360.
TweenHandle Rotate(Object* object, float to, float seconds);
TweenHandle RotateBy(Object* object, float by, float seconds);
// In an arc, or several, of that height; the way between is straight.
TweenHandle Jump(Object* object, Vec3 to, float height, int jumps, float seconds);
TweenHandle LocalJump(Object* object, Vec3 to, float height, int jumps, float seconds);
// Swings out and back to where it was. Elasticity 0 never swings past the start, 1 as far as it went out.
TweenHandle PunchScale(Object* object, Vec3 punch, float seconds, int vibrato = 10, float elasticity = 1);
TweenHandle PunchRotation(Object* object, float degrees, float seconds, int vibrato = 10,
                          float elasticity = 1);
TweenHandle PunchPosition(Object* object, Vec3 punch, float seconds, int vibrato = 10, float elasticity = 1);
TweenHandle Number(Tracked* target, float from, float to, float seconds, std::function<void(float)> set);

std::shared_ptr<Sequence> MakeSequence(Tracked* target);
void Kill(const Tracked* target, bool complete = false);

}  // namespace engine::tween
