#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "scene/order/order_data.h"
#include "scene/store_scene_clickable_item.h"

namespace Tamber {

// The bubble with the car that a buyer wants. A tap on it takes his order, and so does one on his face. Of those who
// want the same car the first shows it in full size, and the others wait behind small ones.
class DemandItem : public StoreSceneClickableItem {
 public:
  Ref<Object> look;
  Ref<SpriteRenderer> itemSpriteRenderer, bgSpriteRenderer;
  Ref<ClickMask> faceMask;
  COMPONENT(DemandItem, StoreSceneClickableItem, look, itemSpriteRenderer, bgSpriteRenderer, faceMask)

  using StoreSceneClickableItem::Init;
  void Init(const OrderPtr& order, Vec2 pos);
  void SetOrderLayer() override;
  void Remove() override;

  void OnCreate() override;
  void OnFrame() override;
  void OnEnable() override { shown.push_back(this); }
  void OnDisable() override { std::erase(shown, this); }

 private:
  void SetDish(const OrderData& order);
  float GetWidth() const;  // of the bubble, in units
  bool IsFirst() const;

  static inline std::vector<DemandItem*> shown;  // in the order in which they came
  int carId = 0;
};

}  // namespace Tamber
