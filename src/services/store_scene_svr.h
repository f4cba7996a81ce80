#pragma once

#include <set>

#include "data/enums/economy_enums.h"
#include "data/enums/function_type_enum.h"
#include "data/records/store_scene_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {
struct SceneUnlockConditionConfig;

// The showrooms: which are open, when the next one may be, and the features that they bring.
class StoreSceneSvr : public RecordSvr<StoreSceneTotalData> {
 public:
  using SceneDataPtr = std::shared_ptr<StoreSceneData>;
  static constexpr Instance<StoreSceneSvr> INSTANCE{};
  static constexpr int ANY_SCENE = -1;
  StoreSceneSvr() : RecordSvr(StorageKeyConfig::STORE_SCENE) {}

  SceneDataPtr GetSceneData(int sceneId) const;  // null, with an error in the log, when there is none
  std::vector<SceneDataPtr> GetAllUnlockSceneData() const;
  template <class Action>
  void IterateStoreSceneDataList(const Action& action) const {
    for (const SceneDataPtr& scene : data.storeSceneDataList) action(scene);
  }
  bool CheckSceneIsUnlock(int sceneId) const;
  static bool CheckSceneIdAvailable(int sceneId);
  int GetHighestLevelSceneId() const { return data.highestLevelSceneId; }
  int GetCurSceneStayId() const { return data.curStaySceneId; }
  int GetInitSceneId() const;  // the one to open at start
  bool ChangeStayStoreScene(int sceneId);
  bool CheckIsFirstInit();  // true once in the life of a player
  bool CheckSceneUnlockFunction(FunctionTypeEnum functionType) const;

  // Opens the showroom with its first car and stand, and pays its reward.
  bool UnlockStoreScene(int sceneId);
  void GetSceneUnlockRewardBecauseUnlock(int sceneId);  // paid once; later calls are logged
  // The main part of that reward once more, for an advertisement. It may come before the unlock, and only once.
  void GetSceneUnlockRewardBecauseAd(int sceneId);
  bool HasGetAdReward(int sceneId) const;

  bool CheckSceneUnlockCondition(int sceneId) const;
  bool CheckSceneUnlockConditionButNotUnlock(int sceneId) const;
  int GetFirstSceneAllConditionFinishButNotUnlock() const;  // -1 when there is none
  bool IsAnySceneAllConditionFinishButNotUnlock() const;
  int GetSceneUnlockConditionProgress(int sceneId, const SceneUnlockConditionConfig& condition) const;
  // What the showroom above that one still asks for, of these kinds; null when there is nothing.
  const SceneUnlockConditionConfig* FindNextGoal(
      int sceneId, std::initializer_list<SceneUnlockConditionKeyEnum> keys) const;
  // To be called when a thing that conditions measure has changed: in that showroom, or ANY_SCENE.
  void CheckSceneUnlockConditionProgress(SceneUnlockConditionKeyEnum keyEnum, int sceneId);

  bool IsSceneAllUpgradeReachMaxLevel(int sceneId) const;
  // The same, but only while the next showroom can't be opened.
  bool IsSceneAllUpgradeReachMaxLevelBeforeUnlockNextScene(int sceneId) const;
  bool IsLastSceneAllUpgradeReachMaxLevel() const;

  bool unlockSceneForFree = false;  // a switch of developers: all conditions count as met

 private:
  void CreateData() override;
  void AfterLoad() override;
  void AddMissingScenes();
  bool CanNotice(int sceneId) const;
  int FindSceneToNotice() const;

  std::set<int> hadTipsSceneIdList;  // whose conditions were announced as met in this run
};

}  // namespace Tamber
