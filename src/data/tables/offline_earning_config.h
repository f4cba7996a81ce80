#pragma once

#include <string>
#include <vector>

#include "data/enums/showroom_enums.h"
#include "data/tables/abstract_config_accessor.h"
#include "framework/big_number.h"

namespace Tamber {

// An attribute of the offline earnings. Levels count from 0.
struct OfflineEarningConfig {
  OfflineEarningAttributeIdEnum id{};
  std::string name;
  std::string description;
  std::string icon;
  std::vector<BigNumber> levelToUpgradeCostCoinList;  // from each level to the next
  std::vector<double> levelToAttributeList;           // one more: the value at each level
  FIELDS(OfflineEarningConfig, id, name, description, icon, levelToUpgradeCostCoinList, levelToAttributeList)

  int GetMaxLevel() const { return static_cast<int>(levelToUpgradeCostCoinList.size()); }
  bool ReachMaxLevel(int level) const { return level >= GetMaxLevel(); }
  BigNumber GetUpgradeCostCoin(int level) const;
  double GetAttribute(int level) const;
};

// The level that such an attribute has reached.
struct OfflineEarningAttributeData {
  OfflineEarningAttributeIdEnum id{};
  int level = 0;
  FIELDS(OfflineEarningAttributeData, id, level)
};

class OfflineEarningConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<OfflineEarningConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override;

  const std::vector<OfflineEarningConfig>& GetAllOfflineEarningConfig() const {
    return offlineEarningConfigList;
  }
  const OfflineEarningConfig* GetOfflineEarningConfig(OfflineEarningAttributeIdEnum id) const;
  int GetCanUpgradeLevelNumber() const;

 private:
  std::vector<OfflineEarningConfig> offlineEarningConfigList;
};

}  // namespace Tamber
