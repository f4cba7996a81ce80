#include "scene/sequence/dark_stage.h"

#include "effects/home_ui_dark_mask.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

DarkStage::DarkStage() {
  if (!HomeUIDarkMask::instance) return;
  if (goingOut) goingOut->End();  // or it would take the new dark with it
  HomeUIDarkMask::instance->ShowImgNoClick();
  HomeUIDarkMask::instance->onPress.AddListener(this, &DarkStage::PutOut);
}

void DarkStage::LiftIn(float seconds) {
  constexpr float LIFT_SECONDS = 0.2f;
  if (!isOn || !HomeUIDarkMask::instance) return;
  tween::Fade(HomeUIDarkMask::instance->imgNoClick, 0, LIFT_SECONDS)->SetDelay(seconds - LIFT_SECONDS);
}

void DarkStage::PutOut() {
  constexpr float SECONDS = 0.1f;
  if (!isOn) return;
  goingOut = this;
  tween::Fade(HomeUIDarkMask::instance->imgNoClick, 0, SECONDS)->OnComplete([stage = Ref(this)] {
    if (stage) stage->End();
  });
}

void DarkStage::End() {
  if (!std::exchange(isOn, false)) return;
  light.Off();
  if (HomeUIDarkMask::instance) HomeUIDarkMask::instance->Hide();
}

}  // namespace Tamber
