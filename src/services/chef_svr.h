#pragma once

#include "services/attribute_svr.h"

namespace Tamber {

// How many chefs each showroom has, and how fast they build a car.
class ChefSvr : public AttributeSvr<ChefTotalData, ChefAttributeIdEnum> {
 public:
  static constexpr Instance<ChefSvr> INSTANCE{};
  ChefSvr()
      : AttributeSvr(StorageKeyConfig::CHEF, CoinReduceReasonEnum::UPGRADE_CHEF,
                     {ChefAttributeIdEnum::BUILD_SPEED, ChefAttributeIdEnum::CHEF_NUMBER}) {}

  AttributePtr GetChefAttributeData(int sceneId, ChefAttributeIdEnum id) { return GetAttribute(sceneId, id); }
  int GetChefNumber(int sceneId);
  int GetAllUnlockSceneChefNumber();
  float GetChefBuildTimeSec(int sceneId);  // for one car
  bool IsChefReachMaxLevelBySceneId(int sceneId) { return ReachMaxLevel(sceneId); }
  bool UpgradeChef(int sceneId, ChefAttributeIdEnum id) { return Upgrade(sceneId, id); }
  bool HasFirstSceneCanUpgradeChef() { return CanPayFirstSceneUpgrade(); }

 private:
  const AttributeTables<ChefAttributeIdEnum>& GetTables() const override;
  void AfterUpgrade(const ChefAttributeData& attribute) override;
};

}  // namespace Tamber
