#pragma once

#include "engine/time/tween_functions.h"
#include "engine/ui/button.h"
#include "framework/names.h"

namespace Quillon::inline UI {

// Lets the button beside it swell for a moment at each click.
class ScaleButton : public Component {
 public:
  float scale = 0.2f;
  float duration = 0.3f;
  COMPONENT(ScaleButton, Component, scale, duration)

  void OnCreate() override {
    if (auto* button = Get<Button>()) button->onClick.AddListener(this, &ScaleButton::Swell);
  }

 private:
  void Swell() {
    if (scaleTweener) scaleTweener->Complete();
    scaleTweener = tween::PunchScale(&GetObject(), {scale, scale, scale}, duration, 1);
  }

  TweenHandle scaleTweener;
};

// Lets a badge beat without end, so that it is seen.
class ScaleImg : public Component {
 public:
  COMPONENT(ScaleImg, Component)

  void OnCreate() override { tween::PunchScale(&GetObject(), {0.5f, 0.5f, 0.5f}, 0.8f, 1)->SetLoops(-1); }
};

}  // namespace Quillon::inline UI
