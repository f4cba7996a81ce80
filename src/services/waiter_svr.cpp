#include "services/waiter_svr.h"

#include "app/events/showroom_events.h"
#include "data/tables/staff_config.h"
#include "engine/types/make_instance.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"

template class engine::Instance<Tamber::WaiterSvr>;

namespace Tamber {

using enum WaiterAttributeIdEnum;

const AttributeTables<WaiterAttributeIdEnum>& WaiterSvr::GetTables() const {
  return WaiterConfigAccessor::INSTANCE->GetAttributeTables();
}

int WaiterSvr::GetWaiterNumber(int sceneId) { return static_cast<int>(GetValue(sceneId, WAITER_NUMBER)); }

int WaiterSvr::GetAllUnlockSceneWaiterNumber() {
  return SumUnlockScenes([&](int sceneId) { return GetWaiterNumber(sceneId); });
}

float WaiterSvr::GetWaiterMoveSpeed(int sceneId) { return GetSpeed(sceneId, MOVE_SPEED); }

void WaiterSvr::AfterUpgrade(const WaiterAttributeData& attribute) {
  if (attribute.id == MOVE_SPEED) {
    StoreSceneSvr::INSTANCE->CheckSceneUnlockConditionProgress(
        SceneUnlockConditionKeyEnum::WAITER_MOVE_SPEED_LEVEL, attribute.sceneId);
  }
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::WAITER,
                                           TaskAchievementConditionKeyEnum::UPGRADE_WAITER_LEVEL, 1);
  switch (attribute.id) {
    case MOVE_SPEED:
      return WaiterEvent::WAITER_SPEED_UPGRADE_EVENT.Invoke(attribute.sceneId);
    case WAITER_NUMBER:
      return WaiterEvent::WAITER_NUM_UPGRADE_EVENT.Invoke(attribute.sceneId);
    default:
      LogWarning("unknown waiter attribute:{0}", NameOf(attribute.id));
  }
}

}  // namespace Tamber
