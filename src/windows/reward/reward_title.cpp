#include "windows/reward/reward_title.h"

#include "engine/time/tween_functions.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void ShowRewardTitle(Object* title, Image* light, float brightness) {
  light->SetAlpha(0);
  tween::Fade(light, brightness, 0.18f)->SetEase(Ease::IN_OUT_QUAD);
  title->SetLocalScale({0, 0, 1});
  const auto popUp = tween::MakeSequence(title);
  popUp->Insert(0.28f, tween::Scale(title, 1.6f, 0.23f)->SetEase(Ease::IN_OUT_QUAD));
  popUp->Append(tween::Scale(title, 1, 0.1f)->SetEase(Ease::IN_CUBIC));
}

}  // namespace Tamber
