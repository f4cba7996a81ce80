#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "scene/order/order_data.h"
#include "scene/store_scene_clickable_item.h"

namespace Tamber {

// The bubble with the car that a buyer wants. A tap on it takes his order.
class DemandItem : public StoreSceneClickableItem {
 public:
  Ref<SpriteRenderer> itemSpriteRenderer, bgSpriteRenderer;
  COMPONENT(DemandItem, StoreSceneClickableItem, itemSpriteRenderer, bgSpriteRenderer)

  using StoreSceneClickableItem::Init;
  void Init(const OrderPtr& order, Vec2 pos);
  void SetOrderLayer() override;
  void Remove() override;

 private:
  void SetDish(const OrderData& order);
};

}  // namespace Tamber
