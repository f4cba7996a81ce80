/*
 * Gives the waiters of each scene two attributes, speed and number, on top of AttributeSvr, which
 * holds the common way of looking up, upgrading and checking a level. The short methods forward to
 * that base under names for waiters, while GetTables and AfterUpgrade are the two places where the
 * base calls back into this class.
 */
#pragma once

#include "data/records/staff_data.h"
#include "services/attribute_svr.h"

namespace Tamber {

// How many waiters each showroom has, and how fast they walk.
class WaiterSvr : public AttributeSvr<WaiterTotalData, WaiterAttributeIdEnum> {
 public:
  static constexpr Instance<WaiterSvr> INSTANCE{};
  // The two ids listed here are the attributes that the base is given to work with.
  WaiterSvr()
      : AttributeSvr(StorageKeyConfig::WAITER, CoinReduceReasonEnum::UPGRADE_WAITER,
                     {WaiterAttributeIdEnum::MOVE_SPEED, WaiterAttributeIdEnum::WAITER_NUMBER}) {}

  AttributePtr GetWaiterAttributeData(int sceneId, WaiterAttributeIdEnum id) {
    return GetAttribute(sceneId, id);
  }
  int GetWaiterNumber(int sceneId);
  int GetAllUnlockSceneWaiterNumber();
  float GetWaiterMoveSpeed(int sceneId);  // 1 is the speed of a beginner
  bool IsWaiterReachMaxLevelBySceneId(int sceneId) { return ReachMaxLevel(sceneId); }
  bool UpgradeWaiter(int sceneId, WaiterAttributeIdEnum id) { return Upgrade(sceneId, id); }
  bool HasFirstSceneCanUpgradeWaiter() { return CanPayFirstSceneUpgrade(); }

  WaiterData CreatWaiterData() { return {}; }
  void RemoveNormalWaiter(const WaiterData& /*waiterData*/) {}  // leaves nothing behind

 private:
  const AttributeTables<WaiterAttributeIdEnum>& GetTables() const override;
  void AfterUpgrade(const WaiterAttributeData& attribute) override;
};

}  // namespace Tamber
