/*
 * Reads the extra fever seconds and the diamond price of the next level from the header's tables.
 */
#include "data/constants/hot_sell_module_config.h"

#include "data/lookup.h"

namespace Tamber {

float HotSellModuleConfig::GetUpgradeDurationTime(int level) {
  // The table holds whole seconds: level 3 gives 9, returned as 9.0f.
  return static_cast<float>(NearestValue(UPGRADE_DURATION_TIME, level));
}

int HotSellModuleConfig::GetUpgradeDurationTimeCostDiamond(int level) {
  return NearestValue(UPGRADE_DURATION_TIME_COST_DIAMOND, level);
}

}  // namespace Tamber
