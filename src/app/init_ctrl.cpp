/*
 * Runs the loading page: it fills in the texts, plays a progress bar of fixed length and clears
 * the screen once the game is ready. OnStart starts the tweens, and the end of the bar's tween
 * calls TakeOff. That asks MainManager::HasInit until it is true, then sends the car off, slides
 * the page away and destroys the object.
 */
#include "app/init_ctrl.h"

#include "app/analysis_mgr.h"
#include "app/main_manager.h"
#include "data/constants/application_module_config.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/ui/rect.h"
#include "engine/ui/ui_tweens.h"
#include "framework/plugins/analysis_event_token_config.h"

namespace Tamber::inline Scene {

void InitCtrl::OnCreate() {
  LogInfo("Init");
  // A change of scene would otherwise take the page away early, so TakeOff has to destroy it in
  // the end.
  World::Current().KeepAcrossScenes(&GetObject());
}

void InitCtrl::OnStart() {
  AnalysisMgr::LogEventToken(AnalysisEventTokenConfig::GL_ENTER_LOADING_PAGE);
  AnalysisMgr::SendGameLoadEvent("EnterLoadingPage");
  adviceObj->SetActive(ApplicationModuleConfig::GAME_ADVICE_TIPS_ENABLE);
  versionTxt->SetText(application.version);
  yearTipsObj->SetActive(ApplicationModuleConfig::AGE_TIPS_ENABLE);
  yearTipsNumText->SetText(std::to_string(ApplicationModuleConfig::YEAR_TIPS_NUM));

  constexpr float LOADING_SECONDS = 1.3f, BOB_SECONDS = 0.3f, FLICKER_SECONDS = 0.07f;
  logo->SetLocalScale({0, 0, 1});
  tween::Scale(logo, 1, 0.45f)->SetEase(Ease::OUT_BACK);
  tween::LocalMoveBy(car, {6, 16}, BOB_SECONDS)->SetEase(Ease::IN_OUT_SINE)->SetLoops(-1, true);
  tween::ScaleX(booster, 0.88f, FLICKER_SECONDS)->SetLoops(-1, true);
  // The bar follows the clock, not the real loading; a slow start shows as a full bar that waits.
  tween::Number(this, 0, 1, LOADING_SECONDS, [this](float progress) { ShowProgress(progress); })
      ->SetEase(Ease::IN_OUT_QUAD)
      ->OnComplete([this] { TakeOff(); });
}

// The fill grows from as wide as it is high to the track's width less its x offset on both sides.
// With a track of 400, an offset of 5 and a height of 20, room is 390 and half the progress gives
// 20 + 370 * 0.5 = 205.
void InitCtrl::ShowProgress(float progress) {
  const Rect& track = *fill->GetParent()->GetRect();
  const float height = fill->GetRect()->GetSize().y;
  const float room = track.GetSize().x - 2 * fill->GetRect()->GetAnchoredPosition().x;
  fill->GetRect()->SetWidth(height + (room - height) * progress);
}

void InitCtrl::TakeOff() {
  if (!MainManager::HasInit()) {
    // Looks again later instead of blocking, so the car keeps bobbing meanwhile.
    CallLater(0.1, [this] { TakeOff(); });
    return;
  }
  constexpr float CAR_SECONDS = 0.5f, PAGE_SECONDS = 0.55f;
  // The bobbing loops without end and would pull at the car during its flight.
  tween::Kill(car);
  tween::LocalMoveBy(car, {620, 900}, CAR_SECONDS)->SetEase(Ease::IN_BACK);
  // Starts 0.3 seconds into the flight and ends at 0.85, after the car's 0.5, so destroying the
  // object cuts neither short.
  tween::LocalMoveY(page, page->GetRect()->GetSize().y, PAGE_SECONDS)
      ->SetDelay(CAR_SECONDS * 0.6f)
      ->SetEase(Ease::IN_CUBIC)
      ->OnComplete([this] { GetObject().Destroy(); });
}

}  // namespace Tamber::inline Scene
