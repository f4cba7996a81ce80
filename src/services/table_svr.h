#pragma once

#include "data/records/table_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The display stands that the player owns.
class TableSvr : public RecordSvr<TableTotalData> {
 public:
  static constexpr Instance<TableSvr> INSTANCE{};
  TableSvr() : RecordSvr(StorageKeyConfig::TABLE) {}

  TableAttributeData& GetTableAttributeData(int sceneId) { return data.tableAttributeDataDict[sceneId]; }
  bool CheckTableIsUnlock(int /*sceneId*/, int /*id*/) { return false; }
  bool CheckTableCanUnlock(int /*sceneId*/, int /*id*/) { return false; }
  bool CheckTableCanUnlockIgnoreCoin(int /*sceneId*/, int /*id*/) { return false; }
  bool CheckTableCanNotUnlockBecauseCoinNotEnough(int /*sceneId*/, int /*id*/) { return false; }
  bool IsAllTableUnlockBySceneId(int /*sceneId*/) { return false; }
  bool HasFirstSceneCanUnlockTable() { return false; }
  bool UnlockTable(int /*sceneId*/, int /*id*/, bool /*reduceCoin*/) { return false; }
  bool UnlockNewSceneTable(int /*sceneId*/) { return false; }
};

}  // namespace Tamber::inline Service
