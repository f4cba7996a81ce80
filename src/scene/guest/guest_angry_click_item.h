#pragma once

#include "scene/store_scene_clickable_item.h"

namespace Tamber {

// The mark over a guest who has waited too long. A tap on it comforts him.
class GuestAngryClickItem : public StoreSceneClickableItem {
 public:
  COMPONENT(GuestAngryClickItem, StoreSceneClickableItem)

  using StoreSceneClickableItem::Init;
  void Init(Vec2 pos);
  void SetOrderLayer() override;
  void MockClick() { clickMask->onClick.Invoke(); }
  void Remove() override;
};

}  // namespace Tamber
