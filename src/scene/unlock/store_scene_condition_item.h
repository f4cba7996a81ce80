#pragma once

#include "data/tables/scene_config.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace Tamber {

// One thing that the player still has to do for a new showroom, and how far he is.
class StoreSceneConditionItem : public Component {
 public:
  Color normalColor, finishColor;            // of the text
  std::string unFinishedIcon, finishedIcon;  // of the state
  Color normalBarColor, finishBarColor;      // of the part that is done
  Ref<Image> kindImage, progressImage, finishStateImage;
  Ref<Label> levelText, contentText, progressText;
  COMPONENT(StoreSceneConditionItem, Component, normalColor, finishColor, unFinishedIcon, finishedIcon,
            normalBarColor, finishBarColor, kindImage, progressImage, finishStateImage, levelText,
            contentText, progressText)

  void OnCreate() override;
  void Init(int id, const SceneUnlockConditionConfig& condition);
  void Refresh();
  void Remove();

 private:
  void ShowKind(bool isFinished);
  std::string GetContent() const;
  std::string GetProgressText(int progress) const;
  float GetShare(int progress) const;  // of the bar

  int sceneId = 0;
  SceneUnlockConditionConfig unlockCondition;
};

}  // namespace Tamber
