#pragma once

#include "data/records/racing_total_data.h"
#include "data/tables/racing_config.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The racing cars: one record for each car of the table. A car is locked until its condition is met and the
// player opens it; after each race it is in repair for a while. Parts and coins raise its attributes.
class RacingCarSvr : public RecordSvr<std::vector<std::shared_ptr<RacingCarData>>> {
 public:
  using DataPtr = std::shared_ptr<RacingCarData>;

  static constexpr Instance<RacingCarSvr> INSTANCE{};
  RacingCarSvr() : RecordSvr(StorageKeyConfig::RACING_CAR) {}
  void PostInit() override;

  const std::vector<DataPtr>& GetAllRacingCarDataList() const { return data; }
  std::vector<DataPtr> GetAllUnlockRacingCarDataList() const;   // also those in repair
  DataPtr GetRacingCarDataById(int id) const;                   // null without a record
  const RacingCarConfig* GetRacingCarConfigById(int id) const;  // null without one
  bool GetHasCarToStartContest() const;

  // Opens a car whose condition is met; false for any other.
  bool UnlockCar(int id);
  std::string GetCarUnlockTipsStr(int id) const;  // what is still missing, for the player to read
  void OnWatchAd();
  void OnGetTrophy();

  void OnFinishContest(int id);
  void OnEachRefresh(int ms);
  // How long the repair after a race takes. What is left of it stands in the car's record.
  static std::int64_t CalRacingCarRepairTimeMs(const RacingCarData& car);
  std::int64_t CalRacingCarRepairTimeMs(int id) const;           // 0 for a car without a record
  bool RepairCarByTime(RacingCarData& car, std::int64_t curMs);  // false when it ends later than that
  bool RepairCarByAd(int id);  // at once, for an advertisement that was watched; false unless it is in repair
  void CheatRepairRacingCar();  // all of them

  // Fits a part of that kind. Answers the points that the car has gained, 0 when the part has nothing left to
  // raise, or one of the UPGRADE_FAIL codes. Only a gain costs anything.
  int UpgradeCar(int id, RacingCarPartIdEnum partId);

 private:
  void AfterLoad() override;
  void RefreshCondition(const RacingCarConfig& config);
  void RefreshConditions(RacingCarUnlockConditionEnum condition);
  void ResumeRepair(RacingCarData& car);
  bool FinishRepair(RacingCarData& car);
  void SetState(RacingCarData& car, RacingCarStateEnum state);
};

}  // namespace Tamber
