/*
 * Carries a spinning sprite at constant speed from one point to another, shrinking it to nothing
 * on the way if asked, then calls back and frees itself.
 */
#include "effects/fly_order_item.h"

#include "engine/time/tween_functions.h"

namespace Tamber {

void FlyOrderItem::Play(Sprite* key, Vec2 fromPos, Vec2 targetPos, bool isDoScale,
                        std::function<void()> complete) {
  constexpr float UNITS_PER_SECOND = 3.5f, DEGREES_PER_SECOND = 420, LARGE = 0.7f, SMALL = 0.5f;
  // 7 units take 2 seconds, in which the body turns 840 degrees.
  const float seconds = (targetPos - fromPos).Length() / UNITS_PER_SECOND;
  const float scale = isDoScale ? LARGE : SMALL;
  dishSprite->SetSprite(key);
  body->SetLocalScale({scale, scale, 1});
  GetObject().SetPosition(fromPos);
  const auto show = [=, this](float progress) {
    GetObject().SetPosition(fromPos + (targetPos - fromPos) * progress);
    const float shrunk = isDoScale ? scale * (1 - progress) : scale;
    body->SetLocalScale({shrunk, shrunk, 1});
  };
  const auto arrive = [this, complete = std::move(complete)] {
    if (complete) complete();
    Free();
  };
  // The last spin stopped at an angle that depended on its distance, so a reused item is first set
  // upright.
  body->SetLocalRotation({});
  tween::RotateBy(body, DEGREES_PER_SECOND * seconds, seconds)->SetEase(Ease::LINEAR);
  tween::Number(this, 0, 1, seconds, show)->OnComplete(arrive);
}

}  // namespace Tamber
