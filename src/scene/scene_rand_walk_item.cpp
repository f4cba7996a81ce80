#include "scene/scene_rand_walk_item.h"

#include "app/events/showroom_events.h"
#include "engine/time/random.h"
#include "engine/time/tween_functions.h"
#include "framework/game_obj_util.h"

namespace Tamber {

void SceneRandWalkItem::Enable() {
  if (runState) return;
  runState = true;
  Init();
  constexpr float START_SECONDS = 2;
  waitCor = CallLater(START_SECONDS, [this] { Walk(); });
}

void SceneRandWalkItem::Init() {
  if (hasInit) return;
  hasInit = true;
  StoreSceneEventHolder::ON_STORE_SCENE_REMOVE.AddListener(this, &SceneRandWalkItem::OnStoreSceneRemove);
  if (!aniCtrl) aniCtrl = GetObject().GetBelow<Armature>(true);
  if (!pointHolder) return;
  for (Object* point : GameObjUtil::GetAllChild(pointHolder)) {
    if (point != pointHolder.Get()) pointList.emplace_back(point);
  }
}

void SceneRandWalkItem::Disable() {
  if (!runState) return;
  runState = false;
  waitCor.Stop();
  if (moveTweener) moveTweener->Kill();
}

void SceneRandWalkItem::Walk() {
  if (!runState || pointList.empty()) return;
  const Ref<Object> point = pointList[pointIdx];
  pointIdx = (pointIdx + 1) % pointList.size();
  const auto offset = [this] { return dice.Real(posOffsetRandomRange.x, posOffsetRandomRange.y); };
  const float dx = offset(), dy = offset();
  // The way, not the place: the racing garage moves from showroom to showroom, and he goes along.
  const Vec3 way = point->Position() + Vec3(dx, dy) - GetObject().Position();
  const float pause = dice.Real(waitMinSecond, waitMaxSecond);
  // Figures are drawn looking to the left.
  if (aniCtrl) aniCtrl->flipX = needFlipX && way.x > 0;
  Play("walk");
  moveTweener = tween::LocalMoveBy(&GetObject(), way, way.Length() / moveSpeed)
                    ->SetEase(Ease::LINEAR)
                    ->OnComplete([=, this] {
                      Play("stop");
                      waitCor = CallLater(pause, [this] { Walk(); });
                    });
}

void SceneRandWalkItem::Play(const char* animation) {
  if (aniCtrl) aniCtrl->Play(animation, 0);
}

void SceneRandWalkItem::OnStoreSceneRemove(int removeSceneId) {
  if (removeSceneId == sceneId) Disable();
}

}  // namespace Tamber
