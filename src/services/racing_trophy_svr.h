#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The trophies won; each one raises the price of every car.
class RacingTrophySvr : public RecordSvr<std::vector<std::shared_ptr<RacingTrophyData>>> {
 public:
  static constexpr Instance<RacingTrophySvr> INSTANCE{};
  RacingTrophySvr() : RecordSvr(StorageKeyConfig::RACING_TROPHY) {}

  bool AddTrophy(int /*id*/, int /*num*/) { return false; }
  int GetTotalProfitAdditionPercent() { return 0; }
};

}  // namespace Tamber
