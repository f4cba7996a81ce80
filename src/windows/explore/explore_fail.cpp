#include "windows/explore/explore_fail.h"

#include <fmt/format.h>

#include "data/tables/explore_config.h"
#include "engine/ui/ui_tweens.h"
#include "shell/audio/audio_mgr.h"
#include "windows/explore/explore_window.h"
#include "windows/explore/pop_up.h"

namespace Tamber {

void ExploreFail::OnStart() {
  constexpr double PAUSE_SECONDS = 0.13;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::EXPLORE_FAIL, AudioMgr::DEFAULT_VOLUME);
  Get<CanvasGroup>()->alpha = 0;
  CallLater(PAUSE_SECONDS, [this] { Appear(); });
}

void ExploreFail::Appear() {
  constexpr float DIM_SECONDS = 0.15f, FADE_SECONDS = 0.5f;
  reviveTimeText->SetText(fmt::format("(0/{})", ExploreConfigAccessor::INSTANCE->GetMaxReviveNum()));
  tween::Fade(Get<CanvasGroup>(), 1, DIM_SECONDS);
  float delay = 0;
  for (const Ref<CanvasGroup>& part : {title, bgLight, boss, textPart}) {
    part->alpha = 0;
    tween::Fade(part.Get(), 1, FADE_SECONDS)->SetDelay(delay);
    delay += FADE_SECONDS;
  }
  PopUp(*giveUpBtn, delay);
}

void ExploreFail::GiveUpBtnClick() { GetObject().GetAbove<ExploreWindow>()->RealFail(); }

}  // namespace Tamber
