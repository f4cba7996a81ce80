#pragma once

#include "engine/objects/object.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

ENUMERATION(LeftMenuButtonStateEnum, NORMAL, LOCK, HIDE, RED_DOT)

// The way to one feature. It is told by its picture: small and grey while the feature is locked, with a dot
// when there is something to get.
class LeftMenuButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Button> button;
  Ref<Image> btnImg;
  Ref<Object> btnLockImg, btnRedDotImg;
  COMPONENT(LeftMenuButton, Component, button, btnImg, btnLockImg, btnRedDotImg)

  void SetState(LeftMenuButtonStateEnum state);
  LeftMenuButtonStateEnum GetState() const { return buttonStateEnum; }
  void SlideFrom(float x, float seconds);  // from that place in the world to its own

 private:
  LeftMenuButtonStateEnum buttonStateEnum = LeftMenuButtonStateEnum::NORMAL;  // as the template shows it
};

}  // namespace Tamber
