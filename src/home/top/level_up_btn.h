#pragma once

#include "engine/time/tween_functions.h"
#include "framework/names.h"

namespace Tamber {

// Lets the button that gives the next level beat, until it is taken.
class LevelUpBtn : public Component {
 public:
  float scale = 0.2f;
  float duration = 0.4f;
  float delay = 1;
  COMPONENT(LevelUpBtn, Component, scale, duration, delay)

  void OnEnable() override { PlayEffect(); }
  void OnDisable() override {
    if (scaleTweener) scaleTweener->Kill();
    GetObject().SetLocalScale({1, 1, 1});  // it may have been in the middle of a beat
  }

  void PlayEffect() {
    scaleTweener = tween::PunchScale(&GetObject(), {scale, scale, scale}, duration, 1)
                       ->SetDelay(delay)
                       ->SetEase(Ease::LINEAR)
                       ->SetLoops(-1);
  }

 private:
  TweenHandle scaleTweener;
};

}  // namespace Tamber
