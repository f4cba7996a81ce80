#pragma once

#include <functional>

#include "framework/click_mask.h"

namespace Tamber {

// The base of bubbles and things in a showroom that can be tapped.
class StoreSceneClickableItem : public Component {
 public:
  Ref<ClickMask> clickMask;
  SHARED_COMPONENT(StoreSceneClickableItem, Component, clickMask)

  virtual void Init(std::function<void()> action);
  virtual void SetOrderLayer() {}
  virtual void Remove();

  void AddClickEvent(std::function<void()> callBack);  // in the place of the last one
  void SetPos(Vec2 pos);
};

}  // namespace Tamber
