#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The races.
class RacingContestSvr : public RecordSvr<RacingContestData> {
 public:
  static constexpr Instance<RacingContestSvr> INSTANCE{};
  RacingContestSvr() : RecordSvr(StorageKeyConfig::RACING_CONTEST) {}

  void OnEachRefresh(int /*ms*/) {}

 private:
  void CreateData() override;
};

}  // namespace Tamber
