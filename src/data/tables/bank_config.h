#pragma once

#include <array>
#include <string>
#include <vector>

#include "data/tables/abstract_config_accessor.h"
#include "engine/types/fields.h"

namespace Tamber {

// Coins for diamonds: as many as the showrooms earn in that time.
struct BankCoinConfig {
  int id = 0;
  std::string name;  // a language key
  std::string icon;
  std::int64_t earnCoinProfitTimeMs = 0;
  int costDiamond = 0;
  FIELDS(BankCoinConfig, id, name, icon, earnCoinProfitTimeMs, costDiamond)
};

class BankConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<BankConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override;

  static constexpr int AD_COUNT_BUY_DIAMOND_COST_NUM = 5;  // advertisements
  static constexpr int AD_COUNT_BUY_DIAMOND_GET_NUM = 50;  // diamonds for them
  static constexpr int DAILY_SCENE_PROFIT_EARNING_UNLOCK_SCENE_ID = 2;
  static constexpr int DAILY_MODEL_UNLOCK_SCENE_ID = 4;
  // By purchases made today; the lengths are the daily limits.
  static constexpr std::array DAILY_SCENE_PROFIT_EARNING_MINUTE_NUM_LIST{120, 120};
  static constexpr std::array DAILY_SCENE_PROFIT_EARNING_ITEM_COST_DIAMOND_LIST{50, 100};
  static constexpr std::array DAILY_MODEL_ITEM_COST_DIAMOND_LIST{300};

  const BankCoinConfig* GetBankCoinConfig(int id) const;
  const std::vector<BankCoinConfig>& GetAllBankCoinConfig() const { return bankCoinConfigList; }
  int GetDailySceneProfitEarningCostDiamondNum(int hasBuyCount) const;
  int GetDailyModelCostDiamondNum(int hasBuyCount) const;
  int GetDailySceneProfitEarningMinuteNum(int hasBuyCount) const;

 private:
  std::vector<BankCoinConfig> bankCoinConfigList;
};

}  // namespace Tamber
