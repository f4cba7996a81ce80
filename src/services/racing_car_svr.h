#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The racing cars: one record for each car of the table.
class RacingCarSvr : public RecordSvr<std::vector<std::shared_ptr<RacingCarData>>> {
 public:
  static constexpr Instance<RacingCarSvr> INSTANCE{};
  RacingCarSvr() : RecordSvr(StorageKeyConfig::RACING_CAR) {}

  void OnEachRefresh(int /*ms*/) {}
  void OnWatchAd() {}

 private:
  void AfterLoad() override;
};

}  // namespace Tamber
