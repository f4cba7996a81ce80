#include "data/tables/table_upgrade_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::TableConfigAccessor>;

namespace Tamber {

BigNumber TableUpgradeConfig::GetUnlockCostCoin(int id) const { return ValueAt(idToUnlockCostCoinList, id); }

void TableConfigAccessor::Init() {
  tableUpgradeConfigList =
      ConfigUtil::LoadJson<std::vector<TableUpgradeConfig>>(ResConfigPathConfig::TABLE_UPGRADE);
}

const TableUpgradeConfig* TableConfigAccessor::GetTableUpgradeConfig(int sceneId) const {
  return FindBy(tableUpgradeConfigList, &TableUpgradeConfig::sceneId, sceneId);
}

}  // namespace Tamber
