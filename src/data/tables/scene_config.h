#pragma once

#include <string>
#include <vector>

#include "data/enums/economy_enums.h"
#include "data/enums/function_type_enum.h"
#include "data/records/item_config.h"
#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// What the showroom before must have reached.
struct SceneUnlockConditionConfig {
  SceneUnlockConditionKeyEnum key = SceneUnlockConditionKeyEnum::UNSET;
  std::string description;  // a language key
  int number = 0;
  int level = 0;          // of the player, or from which a car counts
  BigNumber value;        // coins a minute
  int totalProgress = 0;  // the target
  FIELDS(SceneUnlockConditionConfig, key, description, number, level, value, totalProgress)
};

struct SceneConfig {
  int id = 0;        // from 1, without gaps
  std::string name;  // a language key
  std::string description;
  std::vector<FunctionTypeEnum> unlockFunctionList;
  std::vector<SceneUnlockConditionConfig> unlockConditionList;
  std::vector<ItemConfig> unlockRewardList;
  std::vector<ItemConfig> otherUnlockRewardList;
  FIELDS(SceneConfig, id, name, description, unlockFunctionList, unlockConditionList, unlockRewardList,
         otherUnlockRewardList)

  int GetUnlockNeedUserLevel() const;  // 0 when the level doesn't matter
  bool ContainUnlockFunction(FunctionTypeEnum functionType) const;
  BigNumber GetUnlockReward(ItemTypeEnum type) const;  // how much of it the opening pays
};

// A line of the window that shows what a new showroom brings.
struct SceneUnlockRewardItemConfig {
  SceneUnlockRewardTypeEnum type = SceneUnlockRewardTypeEnum::GUEST;
  int id = 0;
  std::string name;  // a language key
};

// The showrooms, from the lowest to the highest.
class SceneConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<SceneConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override;

  const SceneConfig* GetSceneConfig(int sceneId) const;
  const SceneConfig* GetFirstSceneConfig() const;
  const SceneConfig* GetLastSceneConfig() const;
  const SceneConfig* GetPreSceneConfig(int sceneId) const { return GetNeighbour(sceneId, -1); }
  const SceneConfig* GetNextSceneConfig(int sceneId) const { return GetNeighbour(sceneId, 1); }
  const SceneConfig* GetUnlockFunctionLowestLevelSceneConfig(FunctionTypeEnum functionType) const;
  // Whether one of the showrooms up to that one opens the feature.
  bool CheckSceneUnlockFunction(int sceneId, FunctionTypeEnum functionType) const;
  const std::vector<SceneConfig>& GetAllSceneConfig() const { return sceneConfigList; }

 private:
  const SceneConfig* GetNeighbour(int sceneId, int steps) const;

  std::vector<SceneConfig> sceneConfigList;
};

}  // namespace Tamber
