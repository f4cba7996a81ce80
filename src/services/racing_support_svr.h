#pragma once

#include "data/constants/racing_module_config.h"
#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// Gifts of parts from the fans.
class RacingSupportSvr : public RecordSvr<RacingSupportData> {
 public:
  static constexpr Instance<RacingSupportSvr> INSTANCE{};
  RacingSupportSvr() : RecordSvr(StorageKeyConfig::RACING_SUPPORT) {}

 private:
  void CreateData() override {
    data.specialSupportDefaultSelectId = RacingModuleConfig::SPECIAL_SUPPORT_DEFAULT_SELECT_PART_ID;
  }
};

}  // namespace Tamber
