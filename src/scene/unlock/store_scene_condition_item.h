#pragma once

#include "data/tables/scene_config.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace Tamber {

// One thing that the player still has to do for a new showroom, and how far he is.
class StoreSceneConditionItem : public Component {
 public:
  Color normalColor, finishColor;  // of the part that is done
  Ref<Image> kindImage, progressImage;
  Ref<Label> contentText, progressText;
  Ref<Object> finishStateImage;  // instead of the numbers
  COMPONENT(StoreSceneConditionItem, Component, normalColor, finishColor, kindImage, progressImage,
            contentText, progressText, finishStateImage)

  void Init(int id, const SceneUnlockConditionConfig& condition);
  void Refresh();
  void Remove();

 private:
  // The best minute so far counts for the earning, a number for everything else.
  struct Progress {
    float share = 0;
    std::string text;
  };
  Progress GetProgress(int progress) const;

  int sceneId = 0;
  SceneUnlockConditionConfig unlockCondition;
};

}  // namespace Tamber
