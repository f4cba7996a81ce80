#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "scene/order/order_data.h"
#include "scene/store_scene_clickable_item.h"

namespace Tamber {

// A car key: waiters carry it, and it may lie on a seat for the player to tap.
class SeatItem : public StoreSceneClickableItem {
 public:
  Ref<SpriteRenderer> spriteRenderer;
  COMPONENT(SeatItem, StoreSceneClickableItem, spriteRenderer)

  using StoreSceneClickableItem::Init;
  void Init(int sceneId);
  void Init(const OrderPtr& orderData);
  void RefreshLayer(int layerOrder);
  void Remove() override;
};

}  // namespace Tamber
