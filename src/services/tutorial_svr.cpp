#include "services/tutorial_svr.h"

#include "app/events/feature_events.h"
#include "data/constants/feature_module_config.h"
#include "engine/types/make_instance.h"
#include "services/car_svr.h"
#include "services/table_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::TutorialSvr>;

namespace Tamber {

namespace {

bool IsFinished(const auto& dict, auto key) {
  const auto found = dict.find(key);
  return found != dict.end() && found->second;
}

}  // namespace

bool TutorialSvr::CheckFinishHardTutorial(HardTutorialTypeEnum type) const {
  return IsFinished(data.hardTutorialFinishDict, type);
}

void TutorialSvr::FinishHardTutorial(HardTutorialTypeEnum type) {
  data.hardTutorialFinishDict[type] = true;
  MarkSave();
}

void TutorialSvr::UnFinishHardTutorial(HardTutorialTypeEnum type) {
  data.hardTutorialFinishDict[type] = false;
}

bool TutorialSvr::CheckAlreadyFinishSoftTutorial(TutorialPositionEnum position) const {
  return IsFinished(data.softTutorialFinishDict, position);
}

bool TutorialSvr::CheckUnFinishSoftTutorial(TutorialPositionEnum position) const {
  return !CheckAlreadyFinishSoftTutorial(position);
}

void TutorialSvr::FinishSoftTutorial(TutorialPositionEnum position) {
  data.softTutorialFinishDict[position] = true;
  MarkSave();
  TutorialEventHolder::ON_SOFT_TUTORIAL_FINISH.Invoke();
}

bool TutorialSvr::CheckAlreadyFinishSoftTutorialForRacingContestFailTipUpgradeCar() const {
  using enum TutorialPositionEnum;
  return CheckAlreadyFinishSoftTutorial(RACING_CONTEST_FAIL_TIP_UPGRADE_CAR) &&
         CheckAlreadyFinishSoftTutorial(RACING_CONTEST_FAIL_TIP_UPGRADE_CAR_2);
}

void TutorialSvr::FinishSoftTutorialForRacingContestFailTipUpgradeCar() {
  using enum TutorialPositionEnum;
  for (const auto position : {RACING_CONTEST_FAIL_TIP_UPGRADE_CAR, RACING_CONTEST_FAIL_TIP_UPGRADE_CAR_2}) {
    if (CheckUnFinishSoftTutorial(position)) return FinishSoftTutorial(position);
  }
  LogWarning("already finish all RacingContestFailTipUpgradeCar");
}

void TutorialSvr::CheatClearSoftTutorialState() {
  data.softTutorialFinishDict.clear();
  MarkSave();
}

TutorialPositionEnum TutorialSvr::GetSoftTutorialPosition() const {
  using enum TutorialPositionEnum;
  if (UserSvr::INSTANCE->GetLevel() > TutorialModuleConfig::MAX_SOFT_TUTORIAL_USER_LEVEL) return NONE;
  if (CheckUnFinishSoftTutorial(UPGRADE_DISH) && CarSvr::INSTANCE->HasFirstSceneCanUpgradeNormalCar()) {
    return UPGRADE_DISH;
  }
  if (CheckUnFinishSoftTutorial(UNLOCK_DISH) && CarSvr::INSTANCE->HasFirstSceneCanUnlockNormalCar()) {
    return UNLOCK_DISH;
  }
  if (CheckUnFinishSoftTutorial(UNLOCK_TABLE) && TableSvr::INSTANCE->HasFirstSceneCanUnlockTable()) {
    return UNLOCK_TABLE;
  }
  return NONE;
}

}  // namespace Tamber
