#include "scene/unlock/store_scene_condition_item.h"

#include "engine/drawing/sprite.h"
#include "framework/localization_mgr.h"
#include "services/store_scene_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void StoreSceneConditionItem::Init(int id, const SceneUnlockConditionConfig& condition) {
  sceneId = id;
  unlockCondition = condition;
  Refresh();
}

void StoreSceneConditionItem::Refresh() {
  if (sceneId == 0) return;
  const int progress = StoreSceneSvr::INSTANCE->GetSceneUnlockConditionProgress(sceneId, unlockCondition);
  const bool isFinished = progress >= unlockCondition.totalProgress;
  finishStateImage->SetSprite(FindSprite(isFinished ? finishedIcon : unFinishedIcon));
  contentText->color = isFinished ? finishColor : normalColor;
  contentText->SetText(GetText(progress, isFinished));
}

std::string StoreSceneConditionItem::GetText(int progress, bool isFinished) const {
  const LocalizationMgr& texts = *LocalizationMgr::INSTANCE.Get();
  const std::string& key = unlockCondition.description;
  std::string text = unlockCondition.key == SceneUnlockConditionKeyEnum::HIGHEST_STORE_SCENE_EARNING
                         ? texts.Format(key, unlockCondition.value.GetShowString())
                         : texts.Format(key, unlockCondition.number, unlockCondition.level);
  const int target = unlockCondition.totalProgress;
  if (target <= 0) return text;
  return text + (isFinished ? fmt::format("({}/{})", progress, target)
                            : fmt::format("(<color=#ff6a5f>{}</color>/{})", progress, target));
}

void StoreSceneConditionItem::Remove() { ObjectMgr::instance->Free(this); }

}  // namespace Tamber
