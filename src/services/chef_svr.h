#pragma once

#include "data/records/attribute_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The levels of the chefs in each showroom.
class ChefSvr : public RecordSvr<ChefTotalData> {
 public:
  static constexpr Instance<ChefSvr> INSTANCE{};
  ChefSvr() : RecordSvr(StorageKeyConfig::CHEF) {}

  std::shared_ptr<ChefAttributeData> GetChefAttributeData(int /*sceneId*/, ChefAttributeIdEnum /*id*/) {
    return {};
  }
  int GetChefNumber(int /*sceneId*/) { return 1; }
  int GetAllUnlockSceneChefNumber() { return 1; }
  int GetCanUpgradeLevelNumberBySceneId(int /*sceneId*/) { return 0; }
  int GetAllUnlockSceneCanUpgradeLevelNumber() { return 0; }
  bool IsChefReachMaxLevelBySceneId(int /*sceneId*/) { return false; }
  bool UpgradeChef(int /*sceneId*/, ChefAttributeIdEnum /*id*/) { return false; }
  bool HasFirstSceneCanUpgradeChef() { return false; }
  float GetChefBuildTimeSec(int /*sceneId*/) { return 10; }
};

}  // namespace Tamber::inline Service
