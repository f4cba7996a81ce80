/*
 * Drives two scale effects with punch tweens, one at each click of a button and one without end.
 */
#include "framework/scale_button.h"

namespace Quillon {

void ScaleButton::OnCreate() {
  if (auto* button = Get<Button>()) button->onClick.AddListener(this, &ScaleButton::Swell);
}

void ScaleButton::Swell() {
  // Finishes a punch that is still under way, so that quick clicks don't start the next one from a
  // half-swollen size.
  if (scaleTweener) scaleTweener->Complete();
  scaleTweener = tween::PunchScale(&GetObject(), {scale, scale, scale}, duration, 1);
}

void ScaleImg::OnCreate() { tween::PunchScale(&GetObject(), {0.5f, 0.5f, 0.5f}, 0.8f, 1)->SetLoops(-1); }

}  // namespace Quillon
