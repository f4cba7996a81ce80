#include "engine/time/tween_functions.h"

#include <cmath>
#include <numbers>

namespace engine::tween {

namespace {

using Getter = const Vec3& (Object::*)() const;
using Setter = void (Object::*)(const Vec3&);

TweenHandle Place(Object* object, Getter get, Setter set, Vec3 to, float seconds, bool relative = false) {
  return Value<Vec3>(
      object, [=] { return (object->*get)(); }, [=](const Vec3& value) { (object->*set)(value); }, to,
      seconds, relative);
}

// Changes one coordinate only, so that other tweens may change the others meanwhile.
TweenHandle Part(Object* object, std::function<Vec3()> get, Setter set, float Vec3::*part, float to,
                 float seconds) {
  return Value<float>(
      object, [=] { return get().*part; },
      [=](const float& value) {
        Vec3 all = get();
        all.*part = value;
        (object->*set)(all);
      },
      to, seconds);
}

std::function<Vec3()> WorldPlace(Object* object) {
  return [=] { return object->Position(); };
}
std::function<Vec3()> LocalPlace(Object* object) {
  return [=] { return object->LocalPosition(); };
}

class JumpTween : public Tween {
 public:
  JumpTween(Object* object, bool world, Vec3 to, float height, int jumps, float seconds)
      : Tween(seconds), object_(object), world_(world), to_(to), height_(height), jumps_(jumps) {}

 protected:
  void Begin() override { from_ = world_ ? object_->Position() : object_->LocalPosition(); }
  void Show(float progress) override {
    const float inJump =
        progress * static_cast<float>(jumps_) - std::floor(progress * static_cast<float>(jumps_));
    Vec3 place = from_ + (to_ - from_) * progress;
    place.y += height_ * 4 * inJump * (1 - inJump);
    if (world_) {
      object_->SetPosition(place);
    } else {
      object_->SetLocalPosition(place);
    }
  }

 private:
  Object* object_;
  bool world_;
  Vec3 from_, to_;
  float height_;
  int jumps_;
};

class PunchTween : public Tween {
 public:
  PunchTween(Object* object, Getter get, Setter set, Vec3 punch, float seconds, int vibrato, float elasticity)
      : Tween(seconds), object_(object), get_(get), set_(set), punch_(punch), elasticity_(elasticity) {
    swings_ = std::max(1.0f, std::round(static_cast<float>(vibrato) * seconds));
  }

 protected:
  void Begin() override { rest_ = (object_->*get_)(); }
  void Show(float progress) override {
    // Half waves that die away; those to the other side are as high as the elasticity allows.
    const float wave = std::sin(progress * std::numbers::pi_v<float> * swings_) * (1 - progress);
    (object_->*set_)(rest_ + punch_ * (wave < 0 ? wave * elasticity_ : wave));
  }

 private:
  Object* object_;
  Getter get_;
  Setter set_;
  Vec3 punch_, rest_;
  float elasticity_;
  float swings_;
};

TweenHandle Add(Object* object, TweenHandle tween) {
  return World::Current().GetTweens().Add(object, std::move(tween));
}

}  // namespace

TweenHandle Move(Object* object, Vec3 to, float seconds) {
  return Value<Vec3>(
      object, WorldPlace(object), [=](const Vec3& place) { object->SetPosition(place); }, to, seconds);
}

TweenHandle MoveX(Object* object, float x, float seconds) {
  return Part(object, WorldPlace(object), &Object::SetPosition, &Vec3::x, x, seconds);
}

TweenHandle MoveY(Object* object, float y, float seconds) {
  return Part(object, WorldPlace(object), &Object::SetPosition, &Vec3::y, y, seconds);
}

TweenHandle MoveBySpeed(Object* object, Vec3 to, float unitsPerSecond) {
  return Move(object, to, (to - object->Position()).Length() / unitsPerSecond);
}

TweenHandle LocalMove(Object* object, Vec3 to, float seconds) {
  return Place(object, &Object::LocalPosition, &Object::SetLocalPosition, to, seconds);
}

TweenHandle LocalMoveX(Object* object, float x, float seconds) {
  return Part(object, LocalPlace(object), &Object::SetLocalPosition, &Vec3::x, x, seconds);
}

TweenHandle LocalMoveY(Object* object, float y, float seconds) {
  return Part(object, LocalPlace(object), &Object::SetLocalPosition, &Vec3::y, y, seconds);
}

TweenHandle LocalMoveBy(Object* object, Vec3 by, float seconds) {
  return Place(object, &Object::LocalPosition, &Object::SetLocalPosition, by, seconds, true);
}

TweenHandle Scale(Object* object, Vec3 to, float seconds) {
  return Place(object, &Object::LocalScale, &Object::SetLocalScale, to, seconds);
}

TweenHandle Scale(Object* object, float to, float seconds) {
  return Scale(object, Vec3(to, to, to), seconds);
}

TweenHandle ScaleX(Object* object, float to, float seconds) {
  return Part(
      object, [=] { return object->LocalScale(); }, &Object::SetLocalScale, &Vec3::x, to, seconds);
}

TweenHandle Rotate(Object* object, float to, float seconds) {
  // The object turns the short way round.
  const float turn = std::remainder(to - object->LocalRotation().z, 360.0f);
  return RotateBy(object, turn, seconds);
}

TweenHandle RotateBy(Object* object, float by, float seconds) {
  return Place(object, &Object::LocalRotation, &Object::SetLocalRotation, {0, 0, by}, seconds, true);
}

TweenHandle Jump(Object* object, Vec3 to, float height, int jumps, float seconds) {
  return Add(object, std::make_shared<JumpTween>(object, true, to, height, jumps, seconds))
      ->SetEase(Ease::LINEAR);
}

TweenHandle LocalJump(Object* object, Vec3 to, float height, int jumps, float seconds) {
  return Add(object, std::make_shared<JumpTween>(object, false, to, height, jumps, seconds))
      ->SetEase(Ease::LINEAR);
}

TweenHandle PunchScale(Object* object, Vec3 punch, float seconds, int vibrato, float elasticity) {
  return Add(object, std::make_shared<PunchTween>(object, &Object::LocalScale, &Object::SetLocalScale, punch,
                                                  seconds, vibrato, elasticity));
}

TweenHandle PunchRotation(Object* object, float degrees, float seconds, int vibrato, float elasticity) {
  return Add(object, std::make_shared<PunchTween>(object, &Object::LocalRotation, &Object::SetLocalRotation,
                                                  Vec3(0, 0, degrees), seconds, vibrato, elasticity));
}

TweenHandle PunchPosition(Object* object, Vec3 punch, float seconds, int vibrato, float elasticity) {
  return Add(object, std::make_shared<PunchTween>(object, &Object::LocalPosition, &Object::SetLocalPosition,
                                                  punch, seconds, vibrato, elasticity));
}

TweenHandle Number(Tracked* target, float from, float to, float seconds, std::function<void(float)> set) {
  return Value<float>(
      target, [=] { return from; }, std::move(set), to, seconds);
}

std::shared_ptr<Sequence> MakeSequence(Tracked* target) {
  auto sequence = std::make_shared<Sequence>();
  World::Current().GetTweens().Add(target, sequence);
  return sequence;
}

void Kill(const Tracked* target, bool complete) { World::Current().GetTweens().Kill(target, complete); }

}  // namespace engine::tween
