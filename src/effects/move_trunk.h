#pragma once

#include <functional>

#include "engine/armature/armature.h"
#include "engine/time/tween.h"
#include "framework/names.h"

namespace Tamber {

// A truck full of cars, with which a special guest leaves. Pooled. All its ways lead to the right.
class MoveTrunk : public Component {
 public:
  using Action = std::function<void()>;

  Ref<Armature> aniCtrl;
  float moveSpeed = 1.5f;
  COMPONENT(MoveTrunk, Component, aniCtrl, moveSpeed)

  void PlayMove(int sceneId, Vec2 startPos, Vec2 midPos, Vec2 targetPos, Action reachMidCallback,
                Action reachTargetCallback, float delay, float speed);
  void PlayFly(int sceneId, Vec2 startPos, Vec2 midPos, Vec2 flyPos, Vec2 targetPos, Action reachMidCallback,
               Action reachTargetCallback, float delay, float speed);

 private:
  void Start(int sceneId, Vec2 startPos, float speed);
  TweenHandle Drive(Vec2 to);
  void Arrive(const Action& reachTargetCallback);
};

}  // namespace Tamber
