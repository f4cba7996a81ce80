#pragma once

#include "data/records/table_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {
struct TableUpgradeConfig;

// The record of stands that were bought, by showroom. Stands count from 1; the first comes with the showroom. What is
// seen there doesn't follow it: in a showroom each stand opens with its car.
class TableSvr : public RecordSvr<TableTotalData> {
 public:
  static constexpr Instance<TableSvr> INSTANCE{};
  TableSvr() : RecordSvr(StorageKeyConfig::TABLE) {}

  void PostInit() override;

  TableAttributeData& GetTableAttributeData(int sceneId);
  bool CheckTableIsUnlock(int sceneId, int id) { return GetTableAttributeData(sceneId).CheckIsUnlock(id); }
  // For sale: it exists and isn't owned.
  bool CheckTableCanUnlockIgnoreCoin(int sceneId, int id);
  bool CheckTableCanUnlock(int sceneId, int id);
  bool CheckTableCanNotUnlockBecauseCoinNotEnough(int sceneId, int id);
  bool IsAllTableUnlockBySceneId(int sceneId);
  bool HasFirstSceneCanUnlockTable();

  bool UnlockTable(int sceneId, int id, bool reduceCoin);
  bool UnlockNewSceneTable(int sceneId);  // the first one, for nothing

 private:
  void CreateData() override;
  bool UnlockFirstTable(int sceneId);
};

}  // namespace Tamber
