#pragma once

#include "data/records/feature_total_data.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// The guest who sits down on a car, so that its models don't raise the price, until the player sends him
// away.
class HarassGuestSvr : public DailyRecordSvr<HarassGuestTotalData> {
 public:
  static constexpr Instance<HarassGuestSvr> INSTANCE{};
  static constexpr int NOWHERE = -1;
  HarassGuestSvr() : DailyRecordSvr(StorageKeyConfig::HARASS_GUEST) {}

  bool GetHaveHarassGuest() const { return data.haveHarassGuest; }
  int GetHarassGuestTodayRemainCount() const { return data.harassGuestTodayRemainCount; }
  bool GetHaveFirstShowHarassGuest() const { return data.firstShowHarassGuest; }
  int GetHarassGuestInCarId() const { return data.haveHarassGuest ? data.harassGuestInCardId : NOWHERE; }
  // From 1; 0 on a car that is no rocket.
  int GetHarassGuestInRocketPlatformId() const {
    return data.haveHarassGuest ? data.harassGuestInCatWalkIndex + 1 : NOWHERE;
  }

  void ShowHarassGuest(int carId, int catWalkIndex);  // the platform's index, or NOWHERE
  void SetHarassGuestInCarId(int carId, int catWalkIndex);
  void ReduceTodayRemainCount();
  void HideHarassGuest();
  void ShowFirstHarassGuest();
  void RefreshTotalDailyDataByCheat();

 private:
  void CreateData() override;
  void ResetDailyData() override;
};

}  // namespace Tamber
