#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Which tutorials the player has finished.
class TutorialSvr : public RecordSvr<TutorialData> {
 public:
  static constexpr Instance<TutorialSvr> INSTANCE{};
  TutorialSvr() : RecordSvr(StorageKeyConfig::TUTORIAL) {}

  bool CheckFinishHardTutorial(HardTutorialTypeEnum /*type*/) { return false; }
  void FinishHardTutorial(HardTutorialTypeEnum /*type*/) {}
  void UnFinishHardTutorial(HardTutorialTypeEnum /*type*/) {}
  bool CheckAlreadyFinishSoftTutorial(TutorialPositionEnum /*position*/) { return false; }
  bool CheckUnFinishSoftTutorial(TutorialPositionEnum /*position*/) { return true; }
  void FinishSoftTutorial(TutorialPositionEnum /*position*/) {}
  bool CheckAlreadyFinishSoftTutorialForRacingContestFailTipUpgradeCar() { return false; }
  void FinishSoftTutorialForRacingContestFailTipUpgradeCar() {}
  void CheatClearSoftTutorialState() {}
  TutorialPositionEnum GetSoftTutorialPosition() { return TutorialPositionEnum::NONE; }
};

}  // namespace Tamber::inline Service
