#include "scene/kitchen/fan.h"

#include "engine/time/tween_functions.h"

namespace Tamber {

void Fan::SwitchFan(bool on) {
  if (isPlaying == on) return;
  isPlaying = on;
  if (!on) {
    Turn(tween::RotateBy(fanLeafTs, -720, 1.9f)->SetEase(Ease::OUT_QUAD));
    particleSystem->Stop();
    return;
  }
  Turn(tween::RotateBy(fanLeafTs, -360, 1)->SetEase(Ease::IN_QUAD)->OnComplete([this] {
    Turn(tween::RotateBy(fanLeafTs, -360, 0.3f)->SetEase(Ease::LINEAR)->SetLoops(-1));
    particleSystem->Play();
  }));
}

void Fan::Turn(TweenHandle tween) {
  if (curRunningTweener) curRunningTweener->Kill();
  curRunningTweener = std::move(tween);
}

}  // namespace Tamber
