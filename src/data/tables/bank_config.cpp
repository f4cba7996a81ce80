#include "data/tables/bank_config.h"

#include <set>

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::BankConfigAccessor>;

namespace Tamber {

void BankConfigAccessor::Init() {
  bankCoinConfigList = ConfigUtil::LoadJson<std::vector<BankCoinConfig>>(ResConfigPathConfig::BANK_COIN);
}

const BankCoinConfig* BankConfigAccessor::GetBankCoinConfig(int id) const {
  return FindBy(bankCoinConfigList, &BankCoinConfig::id, id);
}
int BankConfigAccessor::GetDailySceneProfitEarningCostDiamondNum(int hasBuyCount) const {
  return NearestValue(DAILY_SCENE_PROFIT_EARNING_ITEM_COST_DIAMOND_LIST, hasBuyCount);
}
int BankConfigAccessor::GetDailyModelCostDiamondNum(int hasBuyCount) const {
  return NearestValue(DAILY_MODEL_ITEM_COST_DIAMOND_LIST, hasBuyCount);
}
int BankConfigAccessor::GetDailySceneProfitEarningMinuteNum(int hasBuyCount) const {
  return NearestValue(DAILY_SCENE_PROFIT_EARNING_MINUTE_NUM_LIST, hasBuyCount);
}

void BankConfigAccessor::CheckConfig() const {
  std::set<int> ids;
  for (const BankCoinConfig& config : bankCoinConfigList) {
    if (!ids.insert(config.id).second) LogWarning("BankCoinConfig id=[{0}], id 重复", config.id);
    if (config.costDiamond <= 0 || config.earnCoinProfitTimeMs <= 0) {
      LogWarning("BankCoinConfig id=[{0}], costDiamond or earnCoinProfitTimeMs 非法", config.id);
    }
  }
}

}  // namespace Tamber
