#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// When the player was here and for how long; finds the day and the hour changed.
class TimeFilterSvr : public RecordSvr<TimeFilterData> {
 public:
  static constexpr Instance<TimeFilterSvr> INSTANCE{};
  TimeFilterSvr() : RecordSvr(StorageKeyConfig::TIME_FILTER) {}

  void OnEachRefresh(int /*ms*/) {}
  std::int64_t GetCurLoginTimeMs() { return 0; }
  std::int64_t GetLastLogoutMs() { return 0; }
  std::int64_t GetFirstLoginTimeMs() { return 0; }
  std::int64_t GetCurOnlineTimeMs() { return 0; }
  std::int64_t GetTodayOnlineTimeMs() { return 0; }
  std::int64_t GetTotalOnlineTimeMs() { return 0; }
  bool IsFirstTimePlay() { return false; }
  bool DuringNewUserRegisterDay() { return false; }
};

}  // namespace Tamber::inline Service
