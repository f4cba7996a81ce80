#pragma once

#include "effects/image_shine.h"
#include "engine/time/tween_functions.h"
#include "framework/names.h"

namespace Tamber {

// Lets the button that gives the next level beat and shine, with a rest between, until it is taken.
class LevelUpBtn : public Component {
 public:
  float scale = 0.2f;
  float duration = 0.4f;
  float delay = 1;
  Ref<ImageShine> imageShine;
  COMPONENT(LevelUpBtn, Component, scale, duration, delay, imageShine)

  void OnEnable() override { PlayEffect(); }
  void OnDisable() override {
    StopPulse();
    GetObject().SetLocalScale({1, 1, 1});  // it may have been in the middle of a beat
  }

  void PlayEffect() {
    StopPulse();
    if (imageShine) imageShine->Play(duration, delay);
    scaleTweener = tween::PunchScale(&GetObject(), {scale, scale, scale}, duration, 1)
                       ->SetDelay(delay)
                       ->SetEase(Ease::LINEAR)
                       ->OnComplete([this] { PlayEffect(); });
  }

 private:
  void StopPulse() {
    if (scaleTweener) scaleTweener->Kill();
  }

  TweenHandle scaleTweener;
};

}  // namespace Tamber
