#pragma once

#include "data/tables/reputation_config.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/image.h"

namespace Tamber {

// A stage of the reputation as a row of marks: the best ones first, and empty hearts after them.
class StageMarks : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  std::vector<Ref<Image>> stageImageList;
  Sprite* emptyHeartImage = nullptr;
  Sprite* heartImage = nullptr;
  Sprite* diamondImage = nullptr;
  Sprite* silverCrownImage = nullptr;
  Sprite* goldCrownImage = nullptr;
  COMPONENT(StageMarks, Component, stageImageList, emptyHeartImage, heartImage, diamondImage,
            silverCrownImage, goldCrownImage)

  void Show(const ReputationConfig::ReputationValueConfig& stage);
};

}  // namespace Tamber
