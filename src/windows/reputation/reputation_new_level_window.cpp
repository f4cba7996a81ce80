#include "windows/reputation/reputation_new_level_window.h"

#include <fmt/format.h>

#include "app/analysis_mgr.h"
#include "data/tables/reputation_config.h"
#include "effects/effect_mgr.h"
#include "kit/show_later.h"
#include "services/user_svr.h"
#include "shell/audio/audio_mgr.h"
#include "windows/reputation/profit_text.h"

namespace Tamber {

void ReputationNewLevelWindow::Init(int oldStage, int newStage, BigNumber coinNum) {
  currentStage = newStage;
  rewardCoinNum = coinNum;
  const auto& config = *ReputationConfigAccessor::INSTANCE;
  const auto* before = config.GetReputationValueConfigByStage(oldStage);
  const auto* now = config.GetReputationValueConfigByStage(newStage);
  lastStageEffectText->SetNonLocalizationParam(
      {fmt::format("{}%", GetProfitText(before ? before->profitPercent : 0))});
  currentStageEffectText->SetNonLocalizationParam(
      {fmt::format("<color=#24E913>{}%</color>", GetProfitText(now ? now->profitPercent : 0))});
  if (now) stageMarks->Show(*now);
  rewardNumText->SetText("+" + coinNum.GetShowString(0));
  AudioMgr::instance->PlayEffect(AudioEffectEnum::USER_UPGRADE, AudioMgr::DEFAULT_VOLUME);
  rewardAdButton->SetMultiple(AD_REWARD_MULTIPLE);
  ShowLater(*this, *closeBtn);
  AnalysisMgr::SendUserBehaviorEvent("ShowNewReputationStageWindow", {{"stage", currentStage}});
}

void ReputationNewLevelWindow::Receive() {
  if (IsClosing()) return;
  AnalysisMgr::SendUserBehaviorEvent("ReceiveNewReputationStageReward", {{"stage", currentStage}});
  CloseWithCoins();
}

void ReputationNewLevelWindow::ReceiveMultiple() {
  if (IsClosing()) return;
  const BigNumber bonus = rewardCoinNum * (AD_REWARD_MULTIPLE - 1);
  UserSvr::INSTANCE->Earn(bonus, CoinIncreaseReasonEnum::REPUTATION_NEW_STAGE);
  CloseWithCoins();
}

void ReputationNewLevelWindow::CloseWithCoins() {
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, AudioMgr::DEFAULT_VOLUME);
  EffectMgr::instance->PlaySomeCoinFlyFx(0);
  Close();
}

}  // namespace Tamber
