#include "effects/shine_scale_button.h"

#include "engine/time/tween_functions.h"

namespace Tamber {

void ShineScaleButton::OnStart() {
  originScale = GetObject().LocalScale();
  PlayEffect();
}

void ShineScaleButton::PlayEffect() {
  StopAni();
  imageShine->Play(duration, delay);
  scaleTweener = tween::PunchScale(&GetObject(), {scale, scale, scale}, duration, 1)
                     ->SetDelay(delay)
                     ->SetEase(Ease::LINEAR)
                     ->OnComplete([this] { PlayEffect(); });
}

void ShineScaleButton::StopAni() {
  if (const TweenHandle running = std::exchange(scaleTweener, nullptr)) running->Kill();
  GetObject().SetLocalScale(originScale);
}

}  // namespace Tamber
