#include "windows/reputation/reputation_event_window.h"

#include "data/tables/reputation_config.h"
#include "effects/effect_mgr.h"
#include "framework/localization_mgr.h"
#include "services/ad_control_svr.h"
#include "services/reputation_svr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

namespace {

std::string InBrackets(const std::string& text) { return "(" + text + ")"; }

std::string GetProfitOfStage(int stage) {
  return std::to_string(
             ReputationConfigAccessor::INSTANCE->GetReputationValueConfigByStage(stage)->profitPercent) +
         "%";
}

}  // namespace

void ReputationEventWindow::OnCreate() {
  WindowBase::OnCreate();
  const int rest = ReputationSvr::INSTANCE->GetEventRestHappenNum(GetEvent());
  numTipText->SetKeyAsText(
      InBrackets(LocalizationMgr::INSTANCE->Format("reputation_event_happen_num", std::to_string(rest))));
  RefreshView();
}

// Whoever opened it waits for its end, also when there is nothing to offer.
void ReputationEventWindow::OnStart() {
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::REPUTATION) ||
      AdControlSvr::INSTANCE->CannotWatchRewardAd(adButton->adKey)) {
    Remove();
  }
}

void ReputationEventWindow::Accept() {
  if (IsClosing()) return;
  EffectMgr::instance->PlayReputationFlyToHomeReputationBarAnimInWindow(
      ReputationSvr::INSTANCE->AddEventReputationValue(GetEvent()), reputationImage->Position());
  Close();
}

void ReputationEmergencyEventWindow::RefreshView() {
  const auto& event = *ReputationConfigAccessor::INSTANCE->GetReputationEventConfig(GetEvent());
  descText->SetNonLocalizationParam({std::to_string(event.targetStage)});
}

void ReputationSecretEventWindow::RefreshView() {
  const auto& event = *ReputationConfigAccessor::INSTANCE->GetReputationEventConfig(GetEvent());
  effectText->SetKeyAsText(InBrackets(LocalizationMgr::INSTANCE->Format(
      "reputation_secret_event_effect", GetProfitOfStage(event.requireStage),
      GetProfitOfStage(event.targetStage))));
}

}  // namespace Tamber
