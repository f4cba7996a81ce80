/*
 * Keeps the reputation between 0 and the top of the stage table, and pays coins when it first
 * reaches a higher stage. A raise runs from AddReputationValueDirect through SetReputationValue to
 * OnRaise, which settles the stage and the task; a reduction skips OnRaise and touches neither.
 * Both end in OnChange, which saves and informs the rest of the game. Offers are tested with
 * CheckHappenEvent and, once taken, use the same path as other raises.
 */
#include "services/reputation_svr.h"

#include "app/analysis_mgr.h"
#include "app/events/user_events.h"
#include "data/tables/reputation_config.h"
#include "engine/types/make_instance.h"
#include "services/damaged_record.h"
#include "services/store_scene_earning_svr.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::ReputationSvr>;

namespace Tamber {

namespace {

const ReputationConfigAccessor& Tables() { return *ReputationConfigAccessor::INSTANCE; }

bool IsUnlocked() { return StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::REPUTATION); }

int GetChange(ReputationChangeReasonEnum reason) {
  return Tables().GetReputationChangeValue(reason, StoreSceneSvr::INSTANCE->GetHighestLevelSceneId());
}

void CountForTasks() {
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::REPUTATION,
                                           TaskAchievementConditionKeyEnum::REPUTATION_STAGE, 1);
}

}  // namespace

void ReputationSvr::CreateData() {
  data.reputationValue = Tables().GetDefaultReputationValue();
  data.highestReputationStage = Tables().GetDefaultReputationStage();
}

void ReputationSvr::AfterLoad() {
  // A value above all stages would count as the lowest stage.
  if (const auto* top = Tables().GetMaxStageReputationValueConfig()) {
    ClampToRange("reputation", data.reputationValue, 0, top->maxValue);
  }
}

int ReputationSvr::GetCurrentReputationProfitAdditionPercent() const {
  const auto* stage = Tables().GetReputationValueConfig(data.reputationValue);
  return stage ? stage->profitPercent : 0;
}

int ReputationSvr::AddReputationValue(ReputationChangeReasonEnum reason) {
  if (!IsUnlocked() || ReputationChangeReasonEnumExtension::IsDecreaseReason(reason)) return 0;
  AnalysisMgr::SendUserBehaviorEvent("AddReputationValue", {{"reason", reason}});
  return AddReputationValueDirect(GetChange(reason));
}

int ReputationSvr::ReduceReputationValue(ReputationChangeReasonEnum reason) {
  if (!IsUnlocked() || !ReputationChangeReasonEnumExtension::IsDecreaseReason(reason)) return 0;
  const int change = GetChange(reason);
  // A table value that would not lower the reputation is ignored, so the answer is either 0 or a
  // negative number.
  if (change >= 0) return 0;
  AnalysisMgr::SendUserBehaviorEvent("ReduceReputationValue", {{"reason", reason}});
  // The value stops at 0 while the answer stays the whole change: from 3 with a change of -10 the
  // value becomes 0 and -10 is returned.
  SetReputationValue(data.reputationValue + change);
  OnChange();
  return change;
}

// What can't raise the highest reputation any more counts for the task of the day all the same.
int ReputationSvr::AddReputationValueDirect(int change) {
  if (change <= 0) return 0;
  if (data.reputationValue >= Tables().GetMaxReputationValue()) {
    // The value stays the same here, so this record is not saved and no change is announced.
    CountForTasks();
    return 0;
  }
  SetReputationValue(data.reputationValue + change);
  OnRaise();
  return change;
}

// Takes 64 bits so that a caller can widen its sum first, as the cheat does, and have it cut to
// the range instead of overflowing.
void ReputationSvr::SetReputationValue(std::int64_t value) {
  data.reputationValue =
      static_cast<int>(std::clamp<std::int64_t>(value, 0, Tables().GetMaxReputationValue()));
}

void ReputationSvr::OnRaise() {
  const auto* stage = Tables().GetReputationValueConfig(data.reputationValue);
  // The highest stage only moves up, so falling back and climbing again pays nothing. A jump pays
  // for the stage reached alone: from 2 straight to 5 gives the coins of stage 5 and none for 3
  // and 4.
  if (stage && stage->stage > data.highestReputationStage) {
    data.highestReputationStage = stage->stage;
    PayNewStage(stage->stage);
    AnalysisMgr::SendUserBehaviorEvent("UpgradeNewReputationStage", {{"stage", stage->stage}});
  }
  CountForTasks();
  OnChange();
}

void ReputationSvr::PayNewStage(int stage) {
  if (stage <= Tables().GetDefaultReputationStage()) return;
  // The pay is a number of minutes of online earnings that grows with the stage: with a minimum of
  // 10, stage 3 pays 13 minutes' worth.
  const BigNumber coins = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerMinuteEarning() *
                          (Tables().GetNewStageCoinRewardMin() + stage);
  UserSvr::INSTANCE->Earn(coins, CoinIncreaseReasonEnum::REPUTATION_NEW_STAGE);
  paidStages[stage] = coins;
}

BigNumber ReputationSvr::GetNewStageCoins(int stage) const {
  const auto paid = paidStages.find(stage);
  return paid == paidStages.end() ? BigNumber::ZERO : paid->second;
}

void ReputationSvr::OnChange() {
  MarkSave();
  // The stage takes part in the prices, so the highest earning is checked again before the
  // listeners are called.
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  ReputationEventHolder::ON_DATA_REPUTATION_VALUE_CHANGE.Invoke();
}

void ReputationSvr::CheatChangeReputationValue(int value) {
  SetReputationValue(std::int64_t{data.reputationValue} + value);
  OnRaise();
}

// ---- Offers ----

bool ReputationSvr::CheckHappenEvent(ReputationEventTypeEnum eventType, int oldStage, int newStage) {
  // This is also 0 for a closed feature and for a type without a row, so event is not null below.
  if (GetEventRestHappenNum(eventType) <= 0) return false;
  const ReputationEventConfig* event = Tables().GetReputationEventConfig(eventType);
  // A rise must land exactly on the required stage, while a fall may go past it. With stage 3
  // required, 2 to 3 counts as a rise and 2 to 4 doesn't; 5 to 2 counts as a fall.
  if (event->stageChangeType == ReputationStageChangeTypeEnum::UPGRADE) {
    return oldStage < newStage && newStage == event->requireStage;
  }
  return newStage < oldStage && newStage <= event->requireStage;
}

int ReputationSvr::AddEventReputationValue(ReputationEventTypeEnum type) {
  const ReputationEventConfig* event = Tables().GetReputationEventConfig(type);
  const auto* target = event ? Tables().GetReputationValueConfigByStage(event->targetStage) : nullptr;
  if (!IsUnlocked() || !target) return 0;
  // Counts as taken even when the raise below comes to nothing.
  ++data.eventHappenNumDict[type];
  MarkSave();
  // Lifts the value to a fixed goal, not by a fixed amount: with a stage that starts at 200, 10
  // extra and a present value of 150, the change is 60. At or above the goal the change is not
  // positive and 0 is returned.
  return AddReputationValueDirect(target->minValue + event->extraReputationValue - data.reputationValue);
}

int ReputationSvr::GetEventRestHappenNum(ReputationEventTypeEnum eventType) {
  const ReputationEventConfig* event = Tables().GetReputationEventConfig(eventType);
  return IsUnlocked() && event ? event->maxHappenNumDaily - data.eventHappenNumDict[eventType] : 0;
}

}  // namespace Tamber
