#include "windows/racing/racing_get_trophy_window.h"

#include "data/tables/racing_car_config_accessor.h"
#include "effects/effect_mgr.h"
#include "engine/ui/ui_tweens.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void RacingGetTrophyWindow::Init(int theTrophyId) {
  trophyId = theTrophyId;
  if (const auto* trophy = RacingCarConfigAccessor::INSTANCE->GetRacingTrophyConfigById(trophyId)) {
    trophyImg->SetSprite(TextureMgr::instance->GetRacingTrophySprite(trophy->iconId));
  }
  AudioMgr::instance->PlayEffect(AudioEffectEnum::UNLOCK_SCENE_SHOW_ITEM, 1);
  StartRoutine(Celebrate());
}

Routine RacingGetTrophyWindow::Celebrate() {
  constexpr float SECONDS = 0.33f;
  titleStar->SetActive(false);
  clickMaskBtn->SetActive(false);
  Darken();
  ShowTitle();
  co_await Seconds(SECONDS);
  titleStar->SetActive(true);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_STAR, AudioMgr::DEFAULT_VOLUME);
  co_await Seconds(SECONDS);
  clickMaskBtn->SetActive(true);
}

void RacingGetTrophyWindow::Darken() {
  const auto fadeIn = [](Image* image, float alpha, float seconds) {
    tween::Kill(image);
    image->SetAlpha(0);
    tween::Fade(image, alpha, seconds)->SetEase(Ease::IN_OUT_QUAD);
  };
  fadeIn(bgMask, 0.8f, 0.25f);
  fadeIn(bgLight, 1, 0.18f);
}

void RacingGetTrophyWindow::ShowTitle() {
  constexpr float PAUSE = 0.28f, SWELL_SECONDS = 0.23f, SETTLE_SECONDS = 0.1f, LARGE = 1.6f;
  title->SetLocalScale({0, 0, 1});
  tween::Scale(title, LARGE, SWELL_SECONDS)->SetEase(Ease::IN_OUT_QUAD)->SetDelay(PAUSE)->OnComplete([this] {
    tween::Scale(title, 1, SETTLE_SECONDS)->SetEase(Ease::IN_CUBIC);
  });
}

void RacingGetTrophyWindow::OnMaskBtnClick() {
  EffectMgr::instance->PlayRacingTrophyFlyToTrophyDesk(trophyId, trophyImg->GetObject().Position(), {},
                                                       SortingLayerEnum::WINDOW_EFFECT);
  trophyImg->GetObject().SetActive(false);
  Close();
}

}  // namespace Tamber
