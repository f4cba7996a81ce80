#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Gifts of parts from the fans.
class RacingSupportSvr : public RecordSvr<RacingSupportData> {
 public:
  static constexpr Instance<RacingSupportSvr> INSTANCE{};
  RacingSupportSvr() : RecordSvr(StorageKeyConfig::RACING_SUPPORT) {}
};

}  // namespace Tamber::inline Service
