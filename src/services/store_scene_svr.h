#pragma once

#include "data/enums/economy_enums.h"
#include "data/enums/function_type_enum.h"
#include "data/records/store_scene_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {
inline namespace Model {
struct SceneUnlockConditionConfig;
}

inline namespace Service {

// The showrooms: which are open, and when the next one may be.
class StoreSceneSvr : public RecordSvr<StoreSceneTotalData> {
 public:
  static constexpr Instance<StoreSceneSvr> INSTANCE{};
  StoreSceneSvr() : RecordSvr(StorageKeyConfig::STORE_SCENE) {}

  using SceneDataPtr = std::shared_ptr<StoreSceneData>;
  bool unlockSceneForFree = false;  // a switch of the developers: all conditions count as met
  SceneDataPtr GetSceneData(int /*sceneId*/) { return {}; }
  std::vector<SceneDataPtr> GetAllUnlockSceneData() { return {}; }
  bool CheckSceneIsUnlock(int /*sceneId*/) { return false; }
  int GetHighestLevelSceneId() { return 1; }
  int GetCurSceneStayId() { return 1; }
  int GetInitSceneId() { return 1; }
  bool ChangeStayStoreScene(int /*sceneId*/) { return false; }
  bool CheckSceneIdAvailable(int /*sceneId*/) { return false; }
  bool CheckSceneUnlockCondition(int /*sceneId*/) { return false; }
  bool CheckSceneUnlockConditionButNotUnlock(int /*sceneId*/) { return false; }
  int GetFirstSceneAllConditionFinishButNotUnlock() { return -1; }
  bool IsAnySceneAllConditionFinishButNotUnlock() { return false; }
  int GetSceneUnlockConditionProgress(int /*sceneId*/, const SceneUnlockConditionConfig& /*condition*/) {
    return 0;
  }
  void CheckSceneUnlockConditionProgress(SceneUnlockConditionKeyEnum /*keyEnum*/, int /*sceneId*/) {}
  bool UnlockStoreScene(int /*sceneId*/) { return false; }
  void GetSceneUnlockRewardBecauseAd(int /*sceneId*/) {}
  bool CheckSceneUnlockFunction(FunctionTypeEnum /*functionType*/) { return false; }
  bool IsSceneAllUpgradeReachMaxLevel(int /*sceneId*/) { return false; }
  bool IsSceneAllUpgradeReachMaxLevelBeforeUnlockNextScene(int /*sceneId*/) { return false; }
  bool IsLastSceneAllUpgradeReachMaxLevel() { return false; }
  bool CheckIsFirstInit() { return false; }
};

}  // namespace Service
}  // namespace Tamber
