#include "windows/racing/racing_get_trophy_window.h"

#include "data/tables/racing_car_config_accessor.h"
#include "effects/effect_mgr.h"
#include "engine/time/tween_functions.h"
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
  constexpr float PAUSE = 0.28f, SWELL_SECONDS = 0.23f, SETTLE_SECONDS = 0.1f, STAR_SECONDS = 0.33f,
                  LARGE = 1.6f;
  titleStar->SetActive(false);
  clickMaskBtn->SetActive(false);
  title->SetLocalScale({0, 0, 1});
  co_await Seconds(PAUSE);
  tween::Scale(title, LARGE, SWELL_SECONDS)->SetEase(Ease::IN_OUT_QUAD);
  co_await Seconds(SWELL_SECONDS);
  tween::Scale(title, 1, SETTLE_SECONDS)->SetEase(Ease::IN_CUBIC);
  co_await Seconds(SETTLE_SECONDS + STAR_SECONDS);
  titleStar->SetActive(true);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_STAR, AudioMgr::DEFAULT_VOLUME);
  co_await Seconds(STAR_SECONDS);
  clickMaskBtn->SetActive(true);
}

void RacingGetTrophyWindow::OnCloseBtnClick() {
  if (clickMaskBtn->IsSelfActive()) OnMaskBtnClick();
}

void RacingGetTrophyWindow::OnMaskBtnClick() {
  EffectMgr::instance->PlayRacingTrophyFlyToTrophyDesk(trophyId, trophyImg->GetObject().Position(), {},
                                                       SortingLayerEnum::WINDOW_EFFECT);
  trophyImg->GetObject().SetActive(false);
  Close();
}

}  // namespace Tamber
