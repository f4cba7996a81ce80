#pragma once

#include "engine/objects/object.h"
#include "engine/types/multicast_event.h"
#include "engine/ui/touch_handlers.h"

namespace engine {

// A switch: a click turns it over and shows or hides its mark.
class Toggle : public Component, public ClickHandler {
 public:
  static constexpr bool NEEDS_RECT = true;

  bool isOn = false;
  bool interactable = true;
  Ref<Object> mark;
  MulticastEvent<bool> onValueChanged;
  COMPONENT(Toggle, Component, isOn, interactable, mark, onValueChanged)

  void Set(bool on);  // tells the listeners when it changes

  void OnCreate() override { Show(); }
  void OnTouchClick(const Touch&) override {
    if (interactable) Set(!isOn);
  }

 private:
  void Show() {
    if (mark) mark->SetActive(isOn);
  }
};

inline void Toggle::Set(bool on) {
  if (isOn == on) return;
  isOn = on;
  Show();
  onValueChanged.Invoke(on);
}

}  // namespace engine
