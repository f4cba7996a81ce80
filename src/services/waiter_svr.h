#pragma once

#include "data/records/attribute_data.h"
#include "data/records/staff_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The levels of the waiters in each showroom.
class WaiterSvr : public RecordSvr<WaiterTotalData> {
 public:
  static constexpr Instance<WaiterSvr> INSTANCE{};
  WaiterSvr() : RecordSvr(StorageKeyConfig::WAITER) {}

  std::shared_ptr<WaiterAttributeData> GetWaiterAttributeData(int /*sceneId*/, WaiterAttributeIdEnum /*id*/) {
    return {};
  }
  int GetWaiterNumber(int /*sceneId*/) { return 1; }
  int GetAllUnlockSceneWaiterNumber() { return 1; }
  int GetCanUpgradeLevelNumberBySceneId(int /*sceneId*/) { return 0; }
  int GetAllUnlockSceneCanUpgradeLevelNumber() { return 0; }
  bool IsWaiterReachMaxLevelBySceneId(int /*sceneId*/) { return false; }
  bool UpgradeWaiter(int /*sceneId*/, WaiterAttributeIdEnum /*id*/) { return false; }
  bool HasFirstSceneCanUpgradeWaiter() { return false; }
  float GetWaiterMoveSpeed(int /*sceneId*/) { return 1; }
  WaiterData CreatWaiterData() { return {}; }
  void RemoveNormalWaiter(const WaiterData& /*waiterData*/) {}
};

}  // namespace Tamber::inline Service
