#pragma once

#include "engine/time/tween_functions.h"
#include "engine/ui/button.h"
#include "framework/names.h"

namespace Quillon {

// Lets the button beside it swell for a moment at each click.
class ScaleButton : public Component {
 public:
  float scale = 0.2f;
  float duration = 0.3f;
  COMPONENT(ScaleButton, Component, scale, duration)

  void OnCreate() override;

 private:
  void Swell();

  TweenHandle scaleTweener;
};

// Lets a badge beat without end, so that it is seen.
class ScaleImg : public Component {
 public:
  COMPONENT(ScaleImg, Component)

  void OnCreate() override;
};

}  // namespace Quillon
