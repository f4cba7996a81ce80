#pragma once

#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// The saved game was damaged and goes on with what could be rescued. Says how much is lost, and where the damaged one is
// kept. It comes again at the next start until the player has closed it.
class DamagedSaveWindow : public WindowBase {
 public:
  Ref<LocalizationText> text;
  Ref<Label> folder;
  COMPONENT(DamagedSaveWindow, WindowBase, text, folder)

  void OnStart() override;

 protected:
  void Close() override;
};

}  // namespace Tamber
