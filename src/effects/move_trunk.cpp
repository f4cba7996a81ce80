/*
 * Drives a truck through a chain of points, each leg started by the completion of the one before.
 * PlayMove stops at a middle point; PlayFly adds a point where the truck tilts and goes on. Start
 * must come before Drive, which divides by the speed set there, and Arrive ends both ways by
 * calling back and freeing the truck.
 */
#include "effects/move_trunk.h"

#include <algorithm>

#include "data/constants/store_scene_module_config.h"
#include "engine/time/tween_functions.h"
#include "fmt/format.h"
#include "framework/skeleton_anim_util.h"
#include "framework/sorting_order_fixer.h"
#include "shell/object_mgr.h"

namespace Tamber {

void MoveTrunk::Start(int sceneId, Vec2 startPos, float speed) {
  moveSpeed = speed;
  GetObject().SetPosition(startPos);
  // A reused truck may still be tilted from PlayFly.
  GetObject().SetLocalRotation({});
  // Scenes beyond the maximum share the last skin.
  const int kind = std::min(StoreSceneModuleConfig::SCENE_MAX_COUNT, sceneId);
  aniCtrl = SkeletonAnimUtil::ChangeSkin(aniCtrl, fmt::format("truck{}", kind), nullptr, false);
  aniCtrl->Play("rock", 0);
  aniCtrl->sortingOrder = SortingOrderFixer::GetSortingOrder(startPos.y);
}

TweenHandle MoveTrunk::Drive(Vec2 to) {
  // Only the way to the right counts: 3 units across and 4 up at speed 1.5 take 2 seconds. A
  // target straight above or to the left gives a duration of 0.
  const float way = std::max(0.0f, to.x - GetObject().Position().x);
  return tween::Move(&GetObject(), to, way / moveSpeed);
}

void MoveTrunk::Arrive(const Action& reachTargetCallback) {
  if (reachTargetCallback) reachTargetCallback();
  ObjectMgr::instance->Free(this);
}

void MoveTrunk::PlayMove(int sceneId, Vec2 startPos, Vec2 midPos, Vec2 targetPos, Action reachMidCallback,
                         Action reachTargetCallback, float delay, float speed) {
  Start(sceneId, startPos, speed);
  Drive(midPos)->OnComplete([=, this] {
    if (reachMidCallback) reachMidCallback();
    // The callback fires on reaching the middle, before the delay.
    Drive(targetPos)->SetDelay(delay)->OnComplete([=, this] { Arrive(reachTargetCallback); });
  });
}

void MoveTrunk::PlayFly(int sceneId, Vec2 startPos, Vec2 midPos, Vec2 flyPos, Vec2 targetPos,
                        Action reachMidCallback, Action reachTargetCallback, float delay, float speed) {
  constexpr float FLY_ROTATE = 15, TURN_TIME = 0.5f;
  Start(sceneId, startPos, speed);
  Drive(midPos)->OnComplete([=, this] {
    if (reachMidCallback) reachMidCallback();
    Drive(flyPos)->SetDelay(delay)->OnComplete([=, this] {
      // The turn runs alongside the last leg and doesn't hold it up.
      tween::Rotate(&GetObject(), FLY_ROTATE, TURN_TIME);
      Drive(targetPos)->OnComplete([=, this] { Arrive(reachTargetCallback); });
    });
  });
}

}  // namespace Tamber
