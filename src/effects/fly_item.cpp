/*
 * Moves an icon in a straight line to its target while its scale changes in step, then reports the
 * arrival and returns it to the pool. PlayAnim sets the start state and runs one number tween from
 * 0 to 1 that drives both. SetSpeed and SetTweenerEase alter that tween as well as the fields,
 * which Arrive sets back to the values OnCreate kept.
 */
#include "effects/fly_item.h"

#include "effects/effect_mgr.h"
#include "engine/drawing/camera.h"
#include "engine/time/tween_functions.h"

namespace Tamber {

const ComponentRegistration<FlyItem> FlyItem::registration;

namespace {

constexpr float SECONDS_PER_UNIT = 0.2f, SCALE_FROM_SCENE = 0.75f;

// Tests height only, both edges included; a start off to the side still counts as in view, and so
// does any place when there is no camera.
bool IsInView(const Object& icon, Vec2 place) {
  const Camera* camera = Camera::Of(icon);
  if (!camera) return true;
  const Box view = camera->GetView();
  return place.y >= view.y && place.y <= view.y + view.height;
}

}  // namespace

void FlyItem::OnCreate() {
  usualSpeed = moveSpeed;
  usualEase = easeType;
}

void FlyItem::PlayAnim(Vec2 fromPos, Vec2 toPos, std::function<void()> complete, FlyTypeEnum type,
                       float toScale) {
  Object& icon = GetObject();
  const bool isFromScene = type == FlyTypeEnum::SCENE_TO_UI;
  if (isFromScene) fromPos = EffectMgr::instance->GetStoreSceneToUIPos(fromPos);
  const float fromScale = isFromScene ? SCALE_FROM_SCENE : 1;
  if (toScale < 0) toScale = fromScale;
  icon.SetLocalScale({fromScale, fromScale, 1});
  icon.SetPosition(fromPos);
  const auto arrive = [this, complete = std::move(complete)] { Arrive(complete); };
  if (!IsInView(icon, fromPos)) return arrive();
  const auto show = [=, &icon](float progress) {
    const float scale = fromScale + (toScale - fromScale) * progress;
    icon.SetPosition(fromPos + (toPos - fromPos) * progress);
    icon.SetLocalScale({scale, scale, 1});
  };
  // The length sets the duration before the time scale: 5 units give a tween of 1 second.
  flight = tween::Number(this, 0, 1, (toPos - fromPos).Length() * SECONDS_PER_UNIT, show)
               ->SetEase(easeType)
               ->SetTimeScale(moveSpeed)
               ->OnComplete(arrive);
}

void FlyItem::Arrive(const std::function<void()>& complete) {
  // The callback runs before the reset, so a speed or ease it sets on this item is overwritten.
  if (complete) complete();
  moveSpeed = usualSpeed;
  easeType = usualEase;
  Free();
}

void FlyItem::SetSpeed(float speed) {
  moveSpeed = speed;
  if (flight) flight->SetTimeScale(speed);
}

void FlyItem::SetTweenerEase(Ease type) {
  easeType = type;
  if (flight) flight->SetEase(type);
}

void FlyItem::SetLayerOrder(SortingLayerEnum layerEnum, int order) {
  spriteRenderer->sortingLayer = SortingLayerEnumUtil::GetName(layerEnum);
  spriteRenderer->sortingOrder = order;
}

}  // namespace Tamber
