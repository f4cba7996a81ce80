#include "windows/big_stomach_king/big_stomach_king_window.h"

#include "data/constants/ad_names.h"
#include "data/constants/special_guest_module_config.h"
#include "data/tables/reputation_config.h"
#include "framework/localization_mgr.h"
#include "services/guest_svr.h"
#include "services/store_scene_svr.h"
#include "shell/ad_mgr.h"

namespace Tamber {

void BigStomachKingWindow::OnCreate() {
  WindowBase::OnCreate();
  AdMgr::ShowBannerAd(BannerAdControlName::BIG_STOMACH_KING);
}

void BigStomachKingWindow::OnDestroy() { AdMgr::HideBannerAd(BannerAdControlName::BIG_STOMACH_KING); }

void BigStomachKingWindow::Init(BigStomachKingAppearReasonEnum reason, std::function<void()> agreed,
                                std::function<void()> refused) {
  agree = std::move(agreed);
  refuse = std::move(refused);
  carNumberText->SetText("x" + std::to_string(BigStomachKingModuleConfig::GEN_WAITER_NUM));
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
  LocalizationMgr& texts = *LocalizationMgr::INSTANCE;
  descText->SetKeyAsText(texts.GetLocalizationText(descText->key) + "\n" +
                         texts.Format("big_stomachking_reputation_tip", change));
}

void BigStomachKingWindow::Answer(const std::function<void()>& answer) {
  if (IsClosing()) return;
  Close();
  answer();
}

}  // namespace Tamber
