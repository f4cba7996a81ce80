#include "windows/big_stomach_king/big_stomach_king_window.h"

#include "data/constants/ad_names.h"
#include "data/tables/reputation_config.h"
#include "framework/localization_mgr.h"
#include "scene/guest/visitor_windows.h"
#include "services/guest_svr.h"
#include "services/store_scene_svr.h"
#include "shell/ad_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void BigStomachKingWindow::OnCreate() {
  WindowBase::OnCreate();
  AdMgr::ShowBannerAd(BannerAdControlName::BIG_STOMACH_KING);
}

void BigStomachKingWindow::OnDestroy() { AdMgr::HideBannerAd(BannerAdControlName::BIG_STOMACH_KING); }

void BigStomachKingWindow::Init(BigStomachKingAppearReasonEnum reason) {
  ShowReputation();
  const bool isFree = GuestSvr::INSTANCE->GetBigStomachKingServeFree();
  acceptNoVideoBtn->SetActive(isFree);
  closeBtn->SetActive(!isFree);
  acceptVideoBtn->adReason = NameOf(reason);
  acceptVideoBtn->GetObject().SetActive(!isFree);
  remainNumText->GetObject().SetActive(reason == BigStomachKingAppearReasonEnum::COUNT_DOWN);
  remainNumText->SetNonLocalizationParam(
      {std::to_string(GuestSvr::INSTANCE->GetCountDownKingTodayRemainNum())});
}

void BigStomachKingWindow::ShowReputation() {
  const bool isKnown = StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::REPUTATION);
  const std::string change = std::to_string(ReputationConfigAccessor::INSTANCE->GetReputationChangeValue(
      ReputationChangeReasonEnum::SERVE_BIG_STOMACH_KING, StoreSceneSvr::INSTANCE->GetHighestLevelSceneId()));
  reputationBadge->SetActive(isKnown);
  reputationText->SetText("+" + change);
  if (!isKnown) return;
  LocalizationMgr& texts = *LocalizationMgr::INSTANCE.Get();
  descText->SetKeyAsText(texts.GetLocalizationText("big_stomachking_description") +
                         texts.Format("big_stomachking_reputation_tip", change));
}

void BigStomachKingWindow::Answer(const MulticastEvent<>& answer) {
  if (IsClosing()) return;
  Close();
  answer.Invoke();
}

namespace {

WindowBase* Open(BigStomachKingAppearReasonEnum reason, std::function<void()> agree,
                 std::function<void()> refuse) {
  auto* window = WindowMgr::instance->Show<BigStomachKingWindow>(1);
  window->Init(reason);
  window->agree.AddListener(std::move(agree));
  window->refuse.AddListener(std::move(refuse));
  return window;
}

const bool isKnown = (visitorWindows.bigStomachKing = Open) != nullptr;

}  // namespace

}  // namespace Tamber
