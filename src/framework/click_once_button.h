#pragma once

#include "engine/ui/button.h"
#include "framework/names.h"

namespace Quillon {

// Debounces the button beside it, which rests for a moment after each click, so that two quick taps count as one.
class ClickOnceButton : public Component {
 public:
  float disableTime = 0.5f;  // seconds
  bool once = false;         // rests for good after the first click
  COMPONENT(ClickOnceButton, Component, disableTime, once)

  void Reset() { button->interactable = true; }

  void OnCreate() override;

 private:
  void Rest();

  Ref<Button> button;
};

}  // namespace Quillon
