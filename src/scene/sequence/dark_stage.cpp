#include "scene/sequence/dark_stage.h"

#include "effects/home_ui_dark_mask.h"

namespace Tamber {

DarkStage::DarkStage(bool transparentMask) {
  if (HomeUIDarkMask::instance) HomeUIDarkMask::instance->Show(transparentMask);
}

void DarkStage::End() {
  if (!std::exchange(isOn, false)) return;
  light.Off();
  if (HomeUIDarkMask::instance) HomeUIDarkMask::instance->Hide();
}

}  // namespace Tamber
