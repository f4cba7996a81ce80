#include "services/table_svr.h"

#include "app/events/showroom_events.h"
#include "data/tables/scene_config.h"
#include "data/tables/table_upgrade_config.h"
#include "engine/types/make_instance.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::TableSvr>;

namespace Tamber {

namespace {

constexpr int FIRST_TABLE = 1;

int CountTables(int sceneId) {
  const TableUpgradeConfig* row = TableConfigAccessor::INSTANCE->GetTableUpgradeConfig(sceneId);
  return row ? row->GetTotalTableCount() : 0;
}

BigNumber PriceOf(int sceneId, int id) {
  return TableConfigAccessor::INSTANCE->GetTableUpgradeConfig(sceneId)->GetUnlockCostCoin(id);
}

}  // namespace

void TableSvr::CreateData() {
  for (const TableUpgradeConfig& row : TableConfigAccessor::INSTANCE->GetAllTableUpgradeConfig()) {
    GetTableAttributeData(row.sceneId);
  }
}

void TableSvr::PostInit() {
  for (const auto& scene : StoreSceneSvr::INSTANCE->GetAllUnlockSceneData()) UnlockFirstTable(scene->sceneId);
}

TableAttributeData& TableSvr::GetTableAttributeData(int sceneId) {
  TableAttributeData& tables = data.tableAttributeDataDict[sceneId];
  tables.sceneId = sceneId;
  return tables;
}

bool TableSvr::CheckTableCanUnlockIgnoreCoin(int sceneId, int id) {
  return id >= FIRST_TABLE && id <= CountTables(sceneId) && !CheckTableIsUnlock(sceneId, id);
}

bool TableSvr::CheckTableCanUnlock(int sceneId, int id) {
  return CheckTableCanUnlockIgnoreCoin(sceneId, id) && PriceOf(sceneId, id) <= UserSvr::INSTANCE->GetCoin();
}

bool TableSvr::CheckTableCanNotUnlockBecauseCoinNotEnough(int sceneId, int id) {
  return CheckTableCanUnlockIgnoreCoin(sceneId, id) && PriceOf(sceneId, id) > UserSvr::INSTANCE->GetCoin();
}

bool TableSvr::IsAllTableUnlockBySceneId(int sceneId) {
  return GetTableAttributeData(sceneId).GetUnlockNumber() >= CountTables(sceneId);
}

bool TableSvr::HasFirstSceneCanUnlockTable() {
  const SceneConfig* first = SceneConfigAccessor::INSTANCE->GetFirstSceneConfig();
  for (int id = FIRST_TABLE; first && id <= CountTables(first->id); ++id) {
    if (CheckTableCanUnlock(first->id, id)) return true;
  }
  return false;
}

bool TableSvr::UnlockTable(int sceneId, int id, bool reduceCoin) {
  if (!CheckTableCanUnlockIgnoreCoin(sceneId, id)) return false;
  if (reduceCoin &&
      !UserSvr::INSTANCE->ReduceCoin(PriceOf(sceneId, id), CoinReduceReasonEnum::UNLOCK_TABLE)) {
    return false;
  }
  GetTableAttributeData(sceneId).unlockDict[id] = true;
  MarkSave();
  TableEventHolder::ON_TABLE_UNLOCK.Invoke(sceneId, id);
  return true;
}

bool TableSvr::UnlockFirstTable(int sceneId) {
  if (!CheckTableCanUnlockIgnoreCoin(sceneId, FIRST_TABLE)) return false;
  GetTableAttributeData(sceneId).unlockDict[FIRST_TABLE] = true;
  return true;
}

bool TableSvr::UnlockNewSceneTable(int sceneId) {
  const bool isUnlocked = UnlockFirstTable(sceneId);
  if (isUnlocked) MarkSave();
  return isUnlocked;
}

}  // namespace Tamber
