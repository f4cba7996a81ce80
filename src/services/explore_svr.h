#pragma once

#include "data/records/explore_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The card game.
class ExploreSvr : public RecordSvr<ExploreTotalData> {
 public:
  static constexpr Instance<ExploreSvr> INSTANCE{};
  ExploreSvr() : RecordSvr(StorageKeyConfig::EXPLORE) {}

  void OnEachRefresh(int /*ms*/) {}
};

}  // namespace Tamber::inline Service
