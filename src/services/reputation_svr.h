#pragma once

#include <map>

#include "data/records/feature_total_data.h"
#include "framework/big_number.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// What people think of the showrooms. It goes up and down with what happens to guests, and each stage of it
// changes all prices. While the feature is closed nothing changes and every answer is 0 or false.
class ReputationSvr : public DailyRecordSvr<ReputationTotalData> {
 public:
  static constexpr Instance<ReputationSvr> INSTANCE{};
  ReputationSvr() : DailyRecordSvr(StorageKeyConfig::REPUTATION) {}

  int GetCurrentReputationValue() const { return data.reputationValue; }
  int GetHighestReputationStage() const { return data.highestReputationStage; }
  int GetCurrentReputationProfitAdditionPercent() const;
  // What was paid for reaching that stage for the first time, if it was since the start of the game.
  BigNumber GetNewStageCoins(int stage) const;

  // Both answer the change that belongs to the reason, even when only a part of it fits below the highest
  // value.
  int AddReputationValue(ReputationChangeReasonEnum reason);
  int ReduceReputationValue(ReputationChangeReasonEnum reason);  // below 0

  // Offers that a change of the stage can bring, a few times a day.
  bool CheckHappenEvent(ReputationEventTypeEnum eventType, int oldStage, int newStage);
  int AddEventReputationValue(ReputationEventTypeEnum type);  // the player has taken it
  int GetEventRestHappenNum(ReputationEventTypeEnum eventType);

  void CheatChangeReputationValue(int value);

 private:
  void CreateData() override;
  void AfterLoad() override;
  void ResetDailyData() override { data.eventHappenNumDict.clear(); }
  int AddReputationValueDirect(int change);
  void SetReputationValue(std::int64_t value);
  void OnRaise();
  void PayNewStage(int stage);
  void OnChange();

  std::map<int, BigNumber> paidStages;
};

}  // namespace Tamber
