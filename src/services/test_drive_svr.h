#pragma once

#include "data/records/feature_total_data.h"
#include "framework/date_util.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The guest who wants to try a car.
class TestDriveSvr : public RecordSvr<TestDriveTotalData> {
 public:
  static constexpr Instance<TestDriveSvr> INSTANCE{};
  TestDriveSvr() : RecordSvr(StorageKeyConfig::TEST_DRIVE) {}

  void OnEachRefresh(int /*ms*/) {}
  bool CanCreateNewGuest() { return false; }
  int GetGuestId() { return -1; }  // there is none
  void GuestWaitInQueue() {}
  void GuestWaitTestDrive() {}
  void GuestLeave() {}
  void GuestLost() {}  // his showroom has closed around him: another may come
  std::int64_t GetGuestLeaveCountdownTimeMs() const { return 0; }  // until his patience ends

 private:
  void CreateData() override { data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond(); }
};

}  // namespace Tamber
