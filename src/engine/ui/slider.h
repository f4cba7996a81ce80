#pragma once

#include "engine/objects/object.h"
#include "engine/types/multicast_event.h"
#include "engine/ui/image.h"
#include "engine/ui/touch_handlers.h"

namespace engine {

// A value between two ends, shown by a filled image and a handle, and changed by the finger.
class Slider : public Component, public ClickHandler, public DragHandler {
 public:
  static constexpr bool NEEDS_RECT = true;

  float minValue = 0, maxValue = 1;
  float value = 0;
  bool interactable = true;
  Ref<Image> fill;     // its fill amount follows
  Ref<Object> handle;  // wanders along the rectangle
  MulticastEvent<float> onValueChanged;
  COMPONENT(Slider, Component, minValue, maxValue, value, interactable, fill, handle, onValueChanged)

  void Set(float to);  // tells the listeners when it changes

  void OnCreate() override { Show(); }
  void OnTouchDown(const Touch& touch) override { Follow(touch); }
  void OnDragMove(const Touch& touch) override { Follow(touch); }

 private:
  void Follow(const Touch& touch);
  void Show();
};

}  // namespace engine
