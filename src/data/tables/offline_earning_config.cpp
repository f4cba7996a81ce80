/*
 * Loads the attributes of the offline earnings, finds them by id and checks that their two lists
 * fit together. Costs belong to the steps between levels, values to the levels themselves.
 */
#include "data/tables/offline_earning_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::OfflineEarningConfigAccessor>;

namespace Tamber {

// With three costs, levels 0 to 2 have one and level 3 is the highest, so ask ReachMaxLevel first.
BigNumber OfflineEarningConfig::GetUpgradeCostCoin(int level) const {
  return ValueAt(levelToUpgradeCostCoinList, level);
}
double OfflineEarningConfig::GetAttribute(int level) const { return ValueAt(levelToAttributeList, level); }

void OfflineEarningConfigAccessor::Init() {
  offlineEarningConfigList =
      ConfigUtil::LoadJson<std::vector<OfflineEarningConfig>>(ResConfigPathConfig::OFFLINE_EARNING);
}

const OfflineEarningConfig* OfflineEarningConfigAccessor::GetOfflineEarningConfig(
    OfflineEarningAttributeIdEnum id) const {
  return FindBy(offlineEarningConfigList, &OfflineEarningConfig::id, id);
}

int OfflineEarningConfigAccessor::GetCanUpgradeLevelNumber() const {
  int levels = 0;
  // Counts upgrade steps, not levels with 0: two attributes with 3 and 5 costs give 8.
  for (const OfflineEarningConfig& config : offlineEarningConfigList) levels += config.GetMaxLevel();
  return levels;
}

void OfflineEarningConfigAccessor::CheckConfig() const {
  for (const OfflineEarningConfig& config : offlineEarningConfigList) {
    // Three costs lead to level 3 and so need four values, for levels 0 to 3. A mismatch is only
    // logged; the table stays in use.
    if (config.levelToAttributeList.size() != config.levelToUpgradeCostCoinList.size() + 1) {
      LogWarning(
          "OfflineEarningConfig id=[{0}] error, levelToUpgradeCostCoinList and levelToAttributeList "
          "对应等级不一致",
          *TypeOf<OfflineEarningAttributeIdEnum>().MemberName(static_cast<int>(config.id)));
    }
  }
}

}  // namespace Tamber
