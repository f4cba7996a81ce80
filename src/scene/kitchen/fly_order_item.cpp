#include "scene/kitchen/fly_order_item.h"

#include "app/object_mgr.h"
#include "app/texture_mgr.h"
#include "engine/time/tween_functions.h"
#include "scene/store_scene_facade.h"

namespace Tamber::inline Scene {

FlyOrderItem* FlyOrderItem::Fly(const OrderPtr& order, Vec2 fromPos, Vec2 targetPos, bool isDoScale,
                                std::function<void()> complete) {
  auto* item = ObjectMgr::instance->Get<FlyOrderItem>(order->facade->seatItemHolder);
  if (!item) {
    complete();
    return nullptr;
  }
  item->dishSprite->SetSprite(TextureMgr::instance->GetCarKeySprite(order->sceneId));
  item->Start(fromPos, targetPos, isDoScale, std::move(complete));
  return item;
}

void FlyOrderItem::Start(Vec2 fromPos, Vec2 targetPos, bool isDoScale, std::function<void()> complete) {
  static constexpr float SPEED = 3.5f, DEGREES_A_SECOND = -420;
  static constexpr float SHRINKING_SCALE = 0.7f, STEADY_SCALE = 0.5f;
  const float seconds = (targetPos - fromPos).Length() / SPEED;
  GetObject().SetPosition(fromPos);
  const float scale = isDoScale ? SHRINKING_SCALE : STEADY_SCALE;
  body->SetLocalScale({scale, scale, 1});
  body->SetLocalRotation({});
  const auto flight = tween::MakeSequence(this);
  flight->Insert(0, tween::Move(&GetObject(), targetPos, seconds)->SetEase(Ease::OUT_QUAD));
  flight->Insert(0, tween::RotateBy(body, DEGREES_A_SECOND * seconds, seconds)->SetEase(Ease::LINEAR));
  if (isDoScale) flight->Insert(0, tween::Scale(body, 0, seconds));
  flight->SetEase(Ease::LINEAR)->OnComplete([this, complete = std::move(complete)] {
    Remove();
    complete();
  });
  aniTweener = flight;
}

void FlyOrderItem::SetFlowState(bool state) {
  if (!aniTweener) return;
  if (state) {
    aniTweener->Play();
  } else {
    aniTweener->Pause();
  }
}

void FlyOrderItem::Remove() {
  if (aniTweener) aniTweener->Kill();
  aniTweener = nullptr;
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber::inline Scene
