#include "windows/explore/explore_fail.h"

#include "engine/ui/ui_tweens.h"
#include "shell/audio/audio_mgr.h"
#include "windows/explore/explore_window.h"
#include "windows/explore/pop_up.h"

namespace Tamber {

void ExploreFail::OnStart() {
  constexpr float FADE_SECONDS = 0.4f;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::EXPLORE_FAIL, AudioMgr::DEFAULT_VOLUME);
  float delay = 0;
  for (const Ref<CanvasGroup>& part : parts) {
    part->alpha = 0;
    tween::Fade(part.Get(), 1, FADE_SECONDS)->SetDelay(delay);
    delay += FADE_SECONDS;
  }
  PopUp(*giveUpBtn, delay);
}

void ExploreFail::GiveUpBtnClick() { GetObject().GetAbove<ExploreWindow>()->RealFail(); }

}  // namespace Tamber
