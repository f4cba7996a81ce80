#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// What people think of the showrooms.
class ReputationSvr : public RecordSvr<ReputationTotalData> {
 public:
  static constexpr Instance<ReputationSvr> INSTANCE{};
  ReputationSvr() : RecordSvr(StorageKeyConfig::REPUTATION) {}

  int GetCurrentReputationValue() { return 0; }
  int GetHighestReputationStage() { return 0; }
  int GetCurrentReputationProfitAdditionPercent() { return 0; }
  int AddReputationValue(ReputationChangeReasonEnum /*reason*/) { return 0; }
  int ReduceReputationValue(ReputationChangeReasonEnum /*reason*/) { return 0; }
  int AddEventReputationValue(ReputationEventTypeEnum /*type*/) { return 0; }
  bool CheckHappenEvent(ReputationEventTypeEnum /*eventType*/, int /*oldStage*/, int /*newStage*/) {
    return false;
  }
  int GetEventRestHappenNum(ReputationEventTypeEnum /*eventType*/) { return 0; }
  void CheatChangeReputationValue(int /*value*/) {}
};

}  // namespace Tamber::inline Service
