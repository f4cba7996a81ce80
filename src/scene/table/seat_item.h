#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "scene/order/order_data.h"
#include "scene/store_scene_clickable_item.h"

namespace Tamber {

// A car key, as waiters carry it.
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
