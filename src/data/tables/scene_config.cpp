#include "data/tables/scene_config.h"

#include <set>

#include "data/constants/store_scene_module_config.h"
#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::SceneConfigAccessor>;

namespace Tamber {

int SceneConfig::GetUnlockNeedUserLevel() const {
  const auto* condition =
      FindBy(unlockConditionList, &SceneUnlockConditionConfig::key, SceneUnlockConditionKeyEnum::USER_LEVEL);
  return condition ? condition->level : 0;
}

bool SceneConfig::ContainUnlockFunction(FunctionTypeEnum functionType) const {
  return std::ranges::find(unlockFunctionList, functionType) != unlockFunctionList.end();
}

BigNumber SceneConfig::GetUnlockReward(ItemTypeEnum type) const {
  BigNumber sum;
  for (const auto* rewards : {&unlockRewardList, &otherUnlockRewardList}) {
    for (const ItemConfig& reward : *rewards) {
      if (reward.type == type) sum = sum + reward.number;
    }
  }
  return sum;
}

void SceneConfigAccessor::Init() {
  sceneConfigList = ConfigUtil::LoadJson<std::vector<SceneConfig>>(
      ResConfigPathConfig::SCENE, [](const auto& showrooms) { return !showrooms.empty(); });
}

const SceneConfig* SceneConfigAccessor::GetSceneConfig(int sceneId) const {
  return FindBy(sceneConfigList, &SceneConfig::id, sceneId);
}

const SceneConfig* SceneConfigAccessor::GetFirstSceneConfig() const { return EntryAt(sceneConfigList, 0); }

const SceneConfig* SceneConfigAccessor::GetLastSceneConfig() const {
  return EntryAt(sceneConfigList, static_cast<int>(sceneConfigList.size()) - 1);
}

const SceneConfig* SceneConfigAccessor::GetNeighbour(int sceneId, int steps) const {
  const SceneConfig* scene = GetSceneConfig(sceneId);
  return scene ? EntryAt(sceneConfigList, static_cast<int>(scene - sceneConfigList.data()) + steps) : nullptr;
}

const SceneConfig* SceneConfigAccessor::GetUnlockFunctionLowestLevelSceneConfig(
    FunctionTypeEnum functionType) const {
  const auto scene = std::ranges::find_if(
      sceneConfigList, [&](const SceneConfig& s) { return s.ContainUnlockFunction(functionType); });
  return scene == sceneConfigList.end() ? nullptr : &*scene;
}

bool SceneConfigAccessor::CheckSceneUnlockFunction(int sceneId, FunctionTypeEnum functionType) const {
  const SceneConfig* lowest = GetUnlockFunctionLowestLevelSceneConfig(functionType);
  return lowest && lowest - sceneConfigList.data() < sceneId;
}

void SceneConfigAccessor::CheckConfig() const {
  std::set<int> ids;
  for (const SceneConfig& scene : sceneConfigList) {
    if (!ids.insert(scene.id).second) LogWarning("SceneConfig id=[{0}], id 重复", scene.id);
  }
  if (sceneConfigList.size() != StoreSceneModuleConfig::SCENE_MAX_COUNT) {
    LogError("sceneConfigList.count:{0} scene max count:{1}", sceneConfigList.size(),
             +StoreSceneModuleConfig::SCENE_MAX_COUNT);
  }
}

}  // namespace Tamber
