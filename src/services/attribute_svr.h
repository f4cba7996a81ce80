#pragma once

#include <functional>

#include "data/enums/economy_enums.h"
#include "data/records/guest_total_data.h"
#include "data/tables/attribute_upgrade_config.h"
#include "services/abstract_svr.h"

namespace Tamber {

// What the services of guests, waiters and chefs have in common: the levels of a few attributes in each
// showroom, and the sale of more. An attribute without a row in the tables has no level and the value 0.
template <class Record, class AttributeId>
class AttributeSvr : public RecordSvr<Record> {
 public:
  using AttributePtr = std::shared_ptr<AttributeData<AttributeId>>;
  static constexpr int DEFAULT_LEVEL = 1;

  int GetCanUpgradeLevelNumberBySceneId(int sceneId);  // levels that can still be bought
  int GetAllUnlockSceneCanUpgradeLevelNumber();

 protected:
  // The counted attributes are those that all must have their highest level when a showroom is complete.
  AttributeSvr(const char* key, CoinReduceReasonEnum reason, std::vector<AttributeId> ids)
      : RecordSvr<Record>(key), upgradeReason(reason), countedIds(std::move(ids)) {}

  void CreateData() override;
  void AfterLoad() override;
  AttributePtr GetAttribute(int sceneId, AttributeId id);  // null without a row in the tables
  double GetValue(int sceneId, AttributeId id);            // at the present level
  float GetSpeed(int sceneId, AttributeId id);             // 1 + the value in percent
  static int SumUnlockScenes(const std::function<int(int sceneId)>& count);
  bool ReachMaxLevel(int sceneId);
  bool Upgrade(int sceneId, AttributeId id);  // false, with nothing paid, when there is none to be had
  bool CanPayFirstSceneUpgrade();             // the next one in the order of the first showroom

 private:
  virtual const AttributeTables<AttributeId>& GetTables() const = 0;
  virtual void AfterUpgrade(const AttributeData<AttributeId>& attribute) = 0;

  int GetLevel(int sceneId, AttributeId id);  // not above the highest one that the tables know

  CoinReduceReasonEnum upgradeReason;
  std::vector<AttributeId> countedIds;
};

}  // namespace Tamber
