#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Which tutorials the player has finished: the hard ones, which lead step by step, and the soft ones, which
// only point.
class TutorialSvr : public RecordSvr<TutorialData> {
 public:
  static constexpr Instance<TutorialSvr> INSTANCE{};
  TutorialSvr() : RecordSvr(StorageKeyConfig::TUTORIAL) {}

  bool CheckFinishHardTutorial(HardTutorialTypeEnum type) const;
  void FinishHardTutorial(HardTutorialTypeEnum type);
  void UnFinishHardTutorial(HardTutorialTypeEnum type);  // for developers

  bool CheckAlreadyFinishSoftTutorial(TutorialPositionEnum position) const;
  bool CheckUnFinishSoftTutorial(TutorialPositionEnum position) const;
  void FinishSoftTutorial(TutorialPositionEnum position);
  // The hint to upgrade the car after a lost race is given twice.
  bool CheckAlreadyFinishSoftTutorialForRacingContestFailTipUpgradeCar() const;
  void FinishSoftTutorialForRacingContestFailTipUpgradeCar();
  void CheatClearSoftTutorialState();

  // Which of the first hints fits now, or NONE.
  TutorialPositionEnum GetSoftTutorialPosition() const;
};

}  // namespace Tamber
