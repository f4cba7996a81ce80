#pragma once

#include "effects/image_shine.h"

namespace Tamber {

// Lets a button beat again and again, each time with a light that passes over it.
class ShineScaleButton : public Component {
 public:
  Ref<ImageShine> imageShine;
  float scale = 0.13f;
  float duration = 1.5f;  // of a beat, in seconds
  float delay = 0.8f;     // before it
  COMPONENT(ShineScaleButton, Component, imageShine, scale, duration, delay)

  void PlayEffect();
  void StopAni();

  void OnStart() override;
  void OnDisable() override { StopAni(); }

 private:
  TweenHandle scaleTweener;
  Vec3 originScale{1, 1, 1};
};

}  // namespace Tamber
