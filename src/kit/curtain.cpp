#include "kit/curtain.h"

#include "engine/ui/image.h"
#include "engine/ui/ui_tweens.h"
#include "framework/window_base.h"

namespace Tamber {

void Curtain::OnCreate() {
  constexpr float SECONDS = 0.2f;
  auto* image = Get<Image>();
  const float alpha = image->color.a;
  image->SetAlpha(0);
  tween::Fade(image, alpha, SECONDS);
  if (auto* window = GetObject().GetAbove<WindowBase>()) {
    window->onWindowHideStart.AddListener(this, &Curtain::Lift);
  }
}

void Curtain::Lift() { tween::Fade(Get<Image>(), 0, liftSeconds); }

}  // namespace Tamber
