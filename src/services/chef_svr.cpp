#include "services/chef_svr.h"

#include "app/events/showroom_events.h"
#include "data/constants/staff_module_config.h"
#include "data/tables/staff_config.h"
#include "engine/types/make_instance.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"

template class engine::Instance<Tamber::ChefSvr>;

namespace Tamber {

using enum ChefAttributeIdEnum;

const AttributeTables<ChefAttributeIdEnum>& ChefSvr::GetTables() const {
  return ChefConfigAccessor::INSTANCE->GetAttributeTables();
}

int ChefSvr::GetChefNumber(int sceneId) { return static_cast<int>(GetValue(sceneId, CHEF_NUMBER)); }

int ChefSvr::GetAllUnlockSceneChefNumber() {
  return SumUnlockScenes([&](int sceneId) { return GetChefNumber(sceneId); });
}

float ChefSvr::GetChefBuildTimeSec(int sceneId) {
  return ChefModuleConfig::DEFAULT_CHEF_BUILD_TIME_SEC / GetSpeed(sceneId, BUILD_SPEED);
}

void ChefSvr::AfterUpgrade(const ChefAttributeData& attribute) {
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::CHEF,
                                           TaskAchievementConditionKeyEnum::UPGRADE_CHEF_LEVEL, 1);
  StoreSceneSvr::INSTANCE->CheckSceneUnlockConditionProgress(SceneUnlockConditionKeyEnum::CHEF_LEVEL,
                                                             attribute.sceneId);
  if (attribute.id == CHEF_NUMBER) {
    StoreSceneSvr::INSTANCE->CheckSceneUnlockConditionProgress(
        SceneUnlockConditionKeyEnum::CHEF_UNLOCK_NUMBER, attribute.sceneId);
  }
  switch (attribute.id) {
    case BUILD_SPEED:
      return ChefEventHolder::CHEF_SPEED_UPGRADE_EVENT.Invoke(attribute.sceneId, attribute.level);
    case CHEF_NUMBER:
      return ChefEventHolder::CHEF_NUM_UPGRADE_EVENT.Invoke(attribute.sceneId, attribute.level);
    default:
      LogWarning("unknown chef attribute:{0}", NameOf(attribute.id));
  }
}

}  // namespace Tamber
