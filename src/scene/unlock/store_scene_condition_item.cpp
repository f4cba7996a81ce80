#include "scene/unlock/store_scene_condition_item.h"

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

void StoreSceneConditionItem::OnCreate() {
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &StoreSceneConditionItem::Refresh);
}

void StoreSceneConditionItem::Init(int id, const SceneUnlockConditionConfig& condition) {
  sceneId = id;
  unlockCondition = condition;
  kindImage->SetSprite(FindSprite(GetPicture(condition.key)));
  Refresh();
}

void StoreSceneConditionItem::Refresh() {
  if (sceneId == 0) return;
  const int progress = StoreSceneSvr::INSTANCE->GetSceneUnlockConditionProgress(sceneId, unlockCondition);
  const bool isFinished = progress >= unlockCondition.totalProgress;
  finishStateImage->SetSprite(FindSprite(isFinished ? finishedIcon : unFinishedIcon));
  progressImage->fillAmount = isFinished ? 1 : GetShare(progress);
  progressImage->color = isFinished ? finishBarColor : normalBarColor;
  contentText->color = isFinished ? finishColor : normalColor;
  contentText->SetText(GetContent());
  progressText->SetText(GetProgressText(progress));
}

std::string StoreSceneConditionItem::GetContent() const {
  const LocalizationMgr& texts = *LocalizationMgr::INSTANCE.Get();
  return unlockCondition.key == HIGHEST_STORE_SCENE_EARNING
             ? texts.Format(unlockCondition.description, unlockCondition.value.GetShowString())
             : texts.Format(unlockCondition.description, unlockCondition.number, unlockCondition.level);
}

// An earning is reached or not: 0/1 or 1/1.
std::string StoreSceneConditionItem::GetProgressText(int progress) const {
  const int total = unlockCondition.totalProgress;
  if (total <= 0) return "";
  return progress >= total ? fmt::format("({}/{})", progress, total)
                           : fmt::format("(<color=#ff6a5f>{}</color>/{})", progress, total);
}

float StoreSceneConditionItem::GetShare(int progress) const {
  if (unlockCondition.key == HIGHEST_STORE_SCENE_EARNING) {
    return (UserSvr::INSTANCE->GetHighestSceneEarningPerMin() / unlockCondition.value).GetFloatValue();
  }
  return static_cast<float>(progress) / static_cast<float>(unlockCondition.totalProgress);
}

void StoreSceneConditionItem::Remove() { ObjectMgr::instance->Free(this); }

}  // namespace Tamber
