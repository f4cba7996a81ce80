#pragma once

#include "engine/objects/object.h"
#include "engine/types/multicast_event.h"
#include "engine/ui/touch_handlers.h"
#include "framework/names.h"

namespace Tamber {

// A button that answers when the finger comes down, for games in which the moment counts.
class PressButton : public Component, public ClickHandler {
 public:
  static constexpr bool NEEDS_RECT = true;

  MulticastEvent<> onPress;
  COMPONENT(PressButton, Component, onPress)

  void OnTouchDown(const Touch&) override { onPress.Invoke(); }
};

}  // namespace Tamber
