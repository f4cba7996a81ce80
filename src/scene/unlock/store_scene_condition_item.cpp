#include "scene/unlock/store_scene_condition_item.h"

#include <algorithm>

#include "engine/drawing/sprite.h"
#include "framework/localization_mgr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

namespace {

using enum SceneUnlockConditionKeyEnum;

const char* GetPicture(SceneUnlockConditionKeyEnum key) {
  switch (key) {
    case USER_LEVEL:
      return "texture/window/common/level";
    case TABLE_LEVEL:
    case DISH_LEVEL:
      return "texture/window/task_achievement/car";
    case CHEF_LEVEL:
    case CHEF_UNLOCK_NUMBER:
      return "drawings/icons/chef";
    case WAITER_MOVE_SPEED_LEVEL:
      return "drawings/icons/waiter";
    case GUEST_REFRESH_TIME_LEVEL:
      return "drawings/icons/guest";
    case HIGHEST_STORE_SCENE_EARNING:
      return "drawings/items/coin";
    case UNSET:
      break;
  }
  return "drawings/icons/showroom";
}

}  // namespace

void StoreSceneConditionItem::Init(int id, const SceneUnlockConditionConfig& condition) {
  sceneId = id;
  unlockCondition = condition;
  kindImage->SetSprite(FindSprite(GetPicture(condition.key)));
  Refresh();
}

void StoreSceneConditionItem::Refresh() {
  if (sceneId == 0) return;
  const int reached = StoreSceneSvr::INSTANCE->GetSceneUnlockConditionProgress(sceneId, unlockCondition);
  const bool isFinished = reached >= unlockCondition.totalProgress;
  const Progress progress = GetProgress(reached);
  progressImage->fillAmount = isFinished ? 1 : progress.share;
  progressImage->color = isFinished ? finishColor : normalColor;
  progressText->SetText(isFinished ? "" : progress.text);
  finishStateImage->SetActive(isFinished);
  contentText->SetText(LocalizationMgr::INSTANCE->Format(unlockCondition.description, unlockCondition.number,
                                                         unlockCondition.level));
}

StoreSceneConditionItem::Progress StoreSceneConditionItem::GetProgress(int progress) const {
  if (unlockCondition.key == HIGHEST_STORE_SCENE_EARNING) {
    const BigNumber best = UserSvr::INSTANCE->GetHighestSceneEarningPerMin();
    return {(best / unlockCondition.value).GetFloatValue(),
            fmt::format("{}/{}", best.GetShowString(), unlockCondition.value.GetShowString())};
  }
  const int target = std::max(1, unlockCondition.totalProgress);
  return {static_cast<float>(progress) / static_cast<float>(target), fmt::format("{}/{}", progress, target)};
}

void StoreSceneConditionItem::Remove() { ObjectMgr::instance->Free(this); }

}  // namespace Tamber
