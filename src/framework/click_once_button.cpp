#include "framework/click_once_button.h"

#include "engine/objects/object.h"

namespace Quillon {

void ClickOnceButton::OnCreate() {
  button = Get<Button>();
  if (button) button->onClick.AddListener(this, &ClickOnceButton::Rest);
}

void ClickOnceButton::Rest() {
  button->interactable = false;
  if (!once) CallLater(disableTime, [this] { Reset(); });
}

}  // namespace Quillon
