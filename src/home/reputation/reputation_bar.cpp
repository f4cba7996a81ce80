#include "home/reputation/reputation_bar.h"

#include <algorithm>

#include <fmt/format.h>
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/constants/application_module_config.h"
#include "data/tables/reputation_config.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"
#include "services/reputation_svr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

void ReputationBar::Init() {
  currentReputationValue = ReputationSvr::INSTANCE->GetCurrentReputationValue();
  maxReputationValue = ReputationConfigAccessor::INSTANCE->GetMaxReputationValue();
  CheckShow();
  RefreshView();
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, [this](int) { CheckShow(); });
  ReputationEventHolder::ON_REPUTATION_EFFECT_END.AddListener(this, &ReputationBar::OnReputationEffectEnd);
  if (ApplicationModuleConfig::CUR_ENVIRONMENT == EnvironmentEnum::DEV) CheckValue();
}

void ReputationBar::CheckValue() const {
  const int real = ReputationSvr::INSTANCE->GetCurrentReputationValue();
  if (!GetObject().IsActive() || real == currentReputationValue) return;
  LogError("reputation val: except{0}, but get{1}", real, currentReputationValue);
}

void ReputationBar::CheckShow() {
  GetObject().SetActive(StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::REPUTATION));
}

void ReputationBar::OnReputationEffectEnd(int changeVal) {
  currentReputationValue = std::clamp(currentReputationValue + changeVal, 0, maxReputationValue);
  RefreshView();
  onReputationChange.Invoke(currentReputationValue);
}

void ReputationBar::RefreshView() {
  stageMarks->Show(*ReputationConfigAccessor::INSTANCE->GetReputationValueConfig(currentReputationValue));
  RefreshProgress();
}

void ReputationBar::RefreshProgress() {
  constexpr float SECONDS = 0.5f;
  const auto& band = *ReputationConfigAccessor::INSTANCE->GetReputationValueConfig(currentReputationValue);
  const int size = band.maxValue - band.minValue + (band.maxValue < maxReputationValue ? 1 : 0);
  const int position = currentReputationValue - band.minValue;
  if (fillAni) fillAni->Kill();
  fillAni =
      tween::FillAmount(progressBarImage, static_cast<float>(position) / static_cast<float>(size), SECONDS);
  progressText->SetText(fmt::format("{}/{}", position, size));
}

}  // namespace Tamber
