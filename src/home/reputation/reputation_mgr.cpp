#include "home/reputation/reputation_mgr.h"

#include <algorithm>

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "app/game_views.h"
#include "data/enums/application_enums.h"
#include "data/enums/function_type_enum.h"
#include "effects/effect_mgr.h"
#include "framework/localization_mgr.h"
#include "services/reputation_svr.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

bool IsUnlocked() { return StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::REPUTATION); }

ActionQueue::Action WaitForAFreeScreen() {
  return WindowMgr::instance->CreateWaitUntilCanShowAction(false, 0.5f);
}

// The queue goes on when the window is closed.
ActionQueue::Action ShowWindow(std::function<WindowBase*()> show) {
  return
      [show = std::move(show)](ActionQueue::Complete complete) { AfterClose(show(), std::move(complete)); };
}

std::string GetText(const std::string& key) { return LocalizationMgr::INSTANCE->GetLocalizationText(key); }

}  // namespace

void ReputationMgr::Init() {
  currentReputationStageConfig = ReputationConfigAccessor::INSTANCE->GetReputationValueConfig(
      ReputationSvr::INSTANCE->GetCurrentReputationValue());
  highestReputationStage = ReputationSvr::INSTANCE->GetHighestReputationStage();
  introduceButton->onClick.AddListener(this, &ReputationMgr::OnClick);
  homeReputationBar->onReputationChange.AddListener(this, &ReputationMgr::CheckStage);
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, [this](int) { CheckShow(); });
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, [this](SceneTypeEnum) { CheckShow(); });
  CheckShow();
}

// In the garage it would hide the trophies.
void ReputationMgr::CheckShow() {
  const bool isShowroom = gameViews.showsStoreScenes();
  homeReputationBar->GetObject().SetActive(isShowroom && IsUnlocked());
  lockLayout->SetActive(isShowroom && !IsUnlocked());
  introduceButton->GetObject().SetActive(isShowroom);
}

void ReputationMgr::OnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickHomeReputation");
  if (!IsUnlocked()) return FunctionTypeHelper::ShowFunctionLock(FunctionTypeEnum::REPUTATION);
  const Vec2 place = GetObject().Position();
  Open<float, float>("ReputationIntroduceWindow", place.x, place.y);
}

void ReputationMgr::CheckStage(int currentReputationValue) {
  const Stage* stage = ReputationConfigAccessor::INSTANCE->GetReputationValueConfig(currentReputationValue);
  if (stage->stage != currentReputationStageConfig->stage) {
    AnalysisMgr::SendUserBehaviorEvent("ShopReputationChange", {{"stage", stage->stage}});
    Steps steps = CelebrateNewStage(stage->stage);
    steps.push_back(LetPeopleTalk(*stage));
    std::ranges::move(OfferEvent(stage->stage), std::back_inserter(steps));
    Announce(std::move(steps));
  }
  highestReputationStage = std::max(highestReputationStage, stage->stage);
  currentReputationStageConfig = stage;
}

// Announces one change after the other, however quickly they come.
void ReputationMgr::Announce(Steps steps) {
  const bool isRunning = queue && queue->IsRunning();
  if (!isRunning) queue.emplace();
  queue->AddActionList(steps);
  if (!isRunning) queue->QueueStart();
}

// The coins for it are the player's already.
ReputationMgr::Steps ReputationMgr::CelebrateNewStage(int newStage) const {
  const BigNumber coins = ReputationSvr::INSTANCE->GetNewStageCoins(newStage);
  if (newStage <= highestReputationStage || coins <= BigNumber::ZERO) return {};
  return {WaitForAFreeScreen(), ShowWindow([oldStage = highestReputationStage, newStage, coins] {
            return Open<int, int, BigNumber>("ReputationNewLevelWindow", oldStage, newStage, coins);
          })};
}

ActionQueue::Action ReputationMgr::LetPeopleTalk(const Stage& stage) const {
  const auto& config = *ReputationConfigAccessor::INSTANCE;
  const int change = stage.profitPercent - currentReputationStageConfig->profitPercent;
  std::string first = "reputation_stage_not_change";
  std::vector<std::string> others;
  if (change > 0) {
    first = config.RandomFirstBetterDanMu(stage.profitPercent).value_or(first);
    others = stage.RandomBetterDanMuTextList();
  } else if (change < 0) {
    first = config.RandomFirstWorseDanMu(stage.profitPercent).value_or(first);
    others = stage.RandomWorseDanMuTextList();
  }
  std::vector<std::string> lines{
      LocalizationMgr::INSTANCE->Format(first, std::to_string(stage.profitPercent + 100) + "%")};
  std::ranges::transform(others, std::back_inserter(lines), GetText);
  return [lines](ActionQueue::Complete complete) {
    EffectMgr::instance->PlayDanMuEffect(lines, std::move(complete));
  };
}

ReputationMgr::Steps ReputationMgr::OfferEvent(int newStage) const {
  using enum ReputationEventTypeEnum;
  for (const auto& [event, window] : {std::pair{EMERGENCY, "ReputationEmergencyEventWindow"},
                                      std::pair{SECRET, "ReputationSecretEventWindow"}}) {
    if (!ReputationSvr::INSTANCE->CheckHappenEvent(event, currentReputationStageConfig->stage, newStage)) {
      continue;
    }
    return {WaitForAFreeScreen(),
            ShowWindow([name = std::string(window)] { return WindowMgr::instance->Show(name, 1); })};
  }
  return {};
}

}  // namespace Tamber
