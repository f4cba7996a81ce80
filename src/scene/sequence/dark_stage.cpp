#include "scene/sequence/dark_stage.h"

#include "effects/home_ui_dark_mask.h"

namespace Tamber {

DarkStage::DarkStage() {
  if (!HomeUIDarkMask::instance) return;
  HomeUIDarkMask::instance->ShowImgNoClick();
  HomeUIDarkMask::instance->onPress.AddListener(this, &DarkStage::End);
}

void DarkStage::End() {
  if (!std::exchange(isOn, false)) return;
  light.Off();
  if (HomeUIDarkMask::instance) HomeUIDarkMask::instance->Hide();
}

}  // namespace Tamber
