#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The guest who wants to try a car.
class TestDriveSvr : public RecordSvr<TestDriveTotalData> {
 public:
  static constexpr Instance<TestDriveSvr> INSTANCE{};
  TestDriveSvr() : RecordSvr(StorageKeyConfig::TEST_DRIVE) {}

  void OnEachRefresh(int /*ms*/) {}
  bool CanCreateNewGuest() { return false; }
  int GetGuestId() { return 0; }
  void GuestWaitInQueue() {}
  void GuestWaitTestDrive() {}
  void GuestLeave() {}
};

}  // namespace Tamber::inline Service
