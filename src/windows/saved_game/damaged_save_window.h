#pragma once

#include "engine/ui/label.h"
#include "framework/window_base.h"

namespace Tamber {

// The saved game was damaged and goes on with what could be rescued. Says where the damaged one is kept.
class DamagedSaveWindow : public WindowBase {
 public:
  Ref<Label> folder;
  COMPONENT(DamagedSaveWindow, WindowBase, folder)

  void OnStart() override;
};

}  // namespace Tamber
