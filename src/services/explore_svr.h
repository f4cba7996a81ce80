#pragma once

#include "data/constants/reward_coin_module_config.h"
#include "data/records/explore_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The card game.
class ExploreSvr : public RecordSvr<ExploreTotalData> {
 public:
  static constexpr Instance<ExploreSvr> INSTANCE{};
  ExploreSvr() : RecordSvr(StorageKeyConfig::EXPLORE) {}

  void OnEachRefresh(int /*ms*/) {}

 private:
  void CreateData() override {
    data.nowCanExploreCount = ExploreModuleConfig::MAX_CAN_EXPLORE_COUNT;
    data.canAdExploreCount = ExploreModuleConfig::PER_DAY_AD_EXPLORE_COUNT;
  }
};

}  // namespace Tamber
