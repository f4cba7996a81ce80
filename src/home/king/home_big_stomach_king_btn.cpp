#include "home/king/home_big_stomach_king_btn.h"

#include "app/analysis_mgr.h"
#include "data/constants/special_guest_module_config.h"
#include "engine/time/tween_functions.h"
#include "framework/random_util.h"
#include "services/guest_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using Config = BigStomachKingModuleConfig;

constexpr auto MUSIC = AudioEffectEnum::BIG_STOMACH_KING_COUNT_DOWN;

void HomeBigStomachKingBtn::ShowAndCountDown(const BigStomachKingOffer& theOffer) {
  constexpr double CAPTION_SECONDS = 2;
  constexpr float POP = 0.3f;
  offer = theOffer;
  GetObject().SetActive(true);
  GetObject().SetLocalScale({0, 0, 1});
  tween::Scale(&GetObject(), 1, POP)->SetEase(Ease::OUT_BACK);
  countDownTweener = tween::Number(this, 1, 0, Config::BUTTON_WAIT_CLICK_SEC,
                                   [this](float rest) { progressBarImg->fillAmount = rest; })
                         ->SetEase(Ease::LINEAR)
                         ->OnComplete([this] {
                           const auto refused = offer.refused;
                           Hide();
                           refused();
                         });
  caption->SetActive(true);
  descText->SetKeyWithParam(GuestSvr::INSTANCE->GetBigStomachKingServeFree()
                                ? Config::BTN_DESC_TEXT_FOR_FIRST_TIME
                                : RandomUtil::RandomElement(Config::BTN_DESC_TEXT_LIST));
  hideCaption.Stop();
  hideCaption = CallLater(CAPTION_SECONDS, [this] { caption->SetActive(false); });
  AnalysisMgr::SendUserBehaviorEvent("AppearBigStomachKing", {{"reason", NameOf(offer.reason)}});
  AudioMgr::instance->PlayExtractBgm(MUSIC);
}

void HomeBigStomachKingBtn::OnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickBigStomachKingBtn", {{"reason", NameOf(offer.reason)}});
  using Answer = std::function<void()>;
  invitation = Open<BigStomachKingAppearReasonEnum, Answer, Answer>("BigStomachKingWindow", offer.reason,
                                                                    offer.accepted, offer.refused);
  offer.considered();
  Hide();
}

void HomeBigStomachKingBtn::Hide() {
  if (countDownTweener) countDownTweener->Kill();
  countDownTweener = nullptr;
  GetObject().SetActive(false);
  AudioMgr::instance->StopExtractBgm(MUSIC);
}

void HomeBigStomachKingBtn::CountDownState(bool state) {
  if (!countDownTweener || countDownTweener->IsPlaying() == state) return;
  if (state) {
    countDownTweener->Play();
    AudioMgr::instance->PlayExtractBgm(MUSIC);
  } else {
    countDownTweener->Pause();
    AudioMgr::instance->StopExtractBgm(MUSIC);
  }
}

}  // namespace Tamber
