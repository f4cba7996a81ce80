#pragma once

#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// Opens the developers' menu from the home screen. Players never see it.
class CheatButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<CheatButton> instance;
  Ref<Button> button;
  Ref<Image> cheatButtonBg;
  Ref<Label> cheatButtonText;
  COMPONENT(CheatButton, Component, button, cheatButtonBg, cheatButtonText)

  // A hidden button can still be tapped.
  void Show();
  void Hide();
  bool IsHidden() const { return cheatButtonBg->color.a == 0; }

  void OnCreate() override;
};

}  // namespace Tamber
