#include "data/tables/after_sell_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::AfterSellConfigAccessor>;

namespace Tamber {

BigNumber AfterSellConfig::LaneConfig::GetUpgradeCostCoin(int level) const {
  return ValueAt(levelToUpgradeCostCoinList, level);
}
BigNumber AfterSellConfig::LaneConfig::GetWorkSpeedUpgradeRatio(int level) const {
  return NearestValue(levelToWorkSpeedUpgradeRatio, level);
}
std::string AfterSellConfig::LaneConfig::ToString() const { return JsonUtil::ToString(*this); }

// The icons have the names of the props, in small letters.
std::string AfterSellDemandItemTypeHelper::GetItemIconName(int id) {
  const std::string* name = TypeOf<AfterSellPropIdTypeEnum>().MemberName(id);
  if (!name) {
    LogWarning("error after sell demand item type: {0}", id);
    return {};
  }
  std::string icon = *name;
  std::ranges::transform(icon, icon.begin(),
                         [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  return icon;
}

void AfterSellConfigAccessor::Init() {
  afterSellConfig = ConfigUtil::LoadJson<AfterSellConfig>(ResConfigPathConfig::AFTER_SELL);
}

const AfterSellConfig::LaneConfig* AfterSellConfigAccessor::GetLanceConfig(int id) const {
  return FindBy(afterSellConfig.laneList, &AfterSellConfig::LaneConfig::id, id);
}

const AfterSellConfig::PropConfig* AfterSellConfigAccessor::GetRepairPropConfig(int id) const {
  return FindBy(afterSellConfig.repairPropList, &AfterSellConfig::PropConfig::id, id);
}

const AfterSellConfig::PropConfig* AfterSellConfigAccessor::GetWashPropConfig(int id) const {
  return FindBy(afterSellConfig.washPropList, &AfterSellConfig::PropConfig::id, id);
}

const AfterSellConfig::PropConfig* AfterSellConfigAccessor::GetPropConfig(ItemTypeEnum type, int id) const {
  if (type == ItemTypeEnum::AFTER_SELL_WASH_PROP) return GetWashPropConfig(id);
  return type == ItemTypeEnum::AFTER_SELL_REPAIR_PROP ? GetRepairPropConfig(id) : nullptr;
}

const AfterSellConfig::LaneWorkConfig* AfterSellConfigAccessor::GetLaneWorkConfig(
    int laneFinishGuestNumToday) const {
  return NearestEntry(afterSellConfig.laneGuestLimitConfig.laneWorkConfigList, laneFinishGuestNumToday);
}

}  // namespace Tamber
