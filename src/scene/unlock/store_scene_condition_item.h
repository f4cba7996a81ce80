#pragma once

#include "data/tables/scene_config.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace Tamber {

// One thing that the player still has to do for a new showroom, and how far he is.
class StoreSceneConditionItem : public Component {
 public:
  Color normalColor, finishColor;
  std::string finishedIcon, unFinishedIcon;
  Ref<Image> finishStateImage;
  Ref<Label> contentText;
  COMPONENT(StoreSceneConditionItem, Component, normalColor, finishColor, finishedIcon, unFinishedIcon,
            finishStateImage, contentText)

  void Init(int id, const SceneUnlockConditionConfig& condition);
  void Refresh();
  void Remove();

 private:
  std::string GetText(int progress, bool isFinished) const;

  int sceneId = 0;
  SceneUnlockConditionConfig unlockCondition;
};

}  // namespace Tamber
