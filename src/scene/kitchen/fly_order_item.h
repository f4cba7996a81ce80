#pragma once

#include <functional>

#include "engine/drawing/sprite_renderer.h"
#include "engine/time/tween.h"
#include "scene/order/order_data.h"

namespace Tamber::inline Scene {

// An order on its way through the air: a spinning car key that flies from the buyer to the kitchen, and from
// there to the chef.
class FlyOrderItem : public Component {
 public:
  Ref<Object> body;  // what spins
  Ref<SpriteRenderer> dishSprite;
  COMPONENT(FlyOrderItem, Component, body, dishSprite)

  // Calls `complete` when it arrives. Null, and `complete` is called at once, when it can't be shown.
  static FlyOrderItem* Fly(const OrderPtr& order, Vec2 fromPos, Vec2 targetPos, bool isDoScale,
                           std::function<void()> complete);
  void SetFlowState(bool state);  // false holds it in the air
  void Remove();

 private:
  void Start(Vec2 fromPos, Vec2 targetPos, bool isDoScale, std::function<void()> complete);

  TweenHandle aniTweener;
};

}  // namespace Tamber::inline Scene
