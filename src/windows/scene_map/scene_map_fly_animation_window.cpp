#include "windows/scene_map/scene_map_fly_animation_window.h"

#include "engine/ui/ui_tweens.h"
#include "home/top/user_title_ui.h"

namespace Tamber {

void SceneMapFlyAnimationWindow::OnStart() {
  canvasGroup->alpha = 0;
  CallLater(0.25, [this] {
    canvasGroup->alpha = 1;
    mapAnim->Play("map");
  });
}

void SceneMapFlyAnimationWindow::ScaleAndMove() {
  constexpr float SECONDS = 1, SMALL = 0.5f;
  const Vec3 button = UserTitleUI::instance->mapBtn->GetObject().Position();
  tween::Fade(mask.Get(), 0, SECONDS)->SetEase(Ease::OUT_CUBIC);
  tween::Scale(mapTransform, SMALL, SECONDS)->SetEase(Ease::OUT_CUBIC);
  tween::Move(mapTransform, button, SECONDS)->SetEase(Ease::OUT_CUBIC)->OnComplete([this] {
    const auto landing = tween::MakeSequence(mapTransform);
    landing->Append(tween::Scale(mapTransform, SMALL * 1.15f, 0.2f)->SetEase(Ease::IN_OUT_SINE));
    landing->Append(tween::Scale(mapTransform, SMALL, 0.1f)->SetEase(Ease::IN_OUT_SINE));
    landing->OnComplete([this] { Close(); });
  });
}

}  // namespace Tamber
