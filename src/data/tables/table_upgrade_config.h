/*
 * Keeps what the display stands cost in each showroom: the accessor holds one record per showroom,
 * and a price is then asked of the record by the stand's id.
 */
#pragma once

#include <vector>

#include "data/tables/abstract_config_accessor.h"
#include "framework/big_number.h"

namespace Tamber {

// What the display stands of a showroom cost.
struct TableUpgradeConfig {
  int sceneId = 0;
  std::vector<BigNumber> idToUnlockCostCoinList;  // stands count from 1
  FIELDS(TableUpgradeConfig, sceneId, idToUnlockCostCoinList)

  int GetTotalTableCount() const { return static_cast<int>(idToUnlockCostCoinList.size()) - 1; }
  // Entry 0 of the list is no stand, which is why the count is one less than the size: 6 entries
  // make 5 stands with ids 1 to 5.
  int GetTableMaxId() const { return GetTotalTableCount(); }
  BigNumber GetUnlockCostCoin(int id) const;
};

class TableConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<TableConfigAccessor> INSTANCE{};
  void Init() override;

  const TableUpgradeConfig* GetTableUpgradeConfig(int sceneId) const;
  const std::vector<TableUpgradeConfig>& GetAllTableUpgradeConfig() const { return tableUpgradeConfigList; }

 private:
  std::vector<TableUpgradeConfig> tableUpgradeConfigList;
};

}  // namespace Tamber
