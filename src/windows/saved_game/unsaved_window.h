#pragma once

#include "engine/ui/button.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// Nothing reaches the disk any more. The window says since when and what helps, tries again all the time, and goes
// by itself once all that waited is saved.
class UnsavedWindow : public WindowBase, public Takes<std::function<void()>> {
 public:
  Ref<LocalizationText> text;
  Ref<Label> folder;
  Ref<Button> leaveBtn;
  COMPONENT(UnsavedWindow, WindowBase, text, folder, leaveBtn)
  METHODS(UnsavedWindow, TryAgain, Leave)

  // `theLeave` ends the game, when that is what the player was about to do.
  void Init(std::function<void()> theLeave) override;

 private:
  bool IsSavedNow();
  void TryAgain();
  void Leave();

  std::function<void()> leave;
};

}  // namespace Tamber
