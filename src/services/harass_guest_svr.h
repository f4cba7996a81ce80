#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The guest who sits down on a car and keeps buyers away.
class HarassGuestSvr : public RecordSvr<HarassGuestTotalData> {
 public:
  static constexpr Instance<HarassGuestSvr> INSTANCE{};
  HarassGuestSvr() : RecordSvr(StorageKeyConfig::HARASS_GUEST) {}

  bool GetHaveHarassGuest() { return false; }
  int GetHarassGuestTodayRemainCount() { return 0; }
  bool GetHaveFirstShowHarassGuest() { return false; }
  int GetHarassGuestInCarId() { return -1; }
  int GetHarassGuestInRocketPlatformId() { return -1; }
  void ShowHarassGuest(int /*carId*/, int /*catWalkIndex*/) {}
  void SetHarassGuestInCarId(int /*carId*/, int /*catWalkIndex*/) {}
  void ReduceTodayRemainCount() {}
  void HideHarassGuest() {}
  void ShowFirstHarassGuest() {}
  void RefreshTotalDailyDataByCheat() {}
};

}  // namespace Tamber::inline Service
