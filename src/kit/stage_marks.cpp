#include "kit/stage_marks.h"

#include <array>

#include "engine/objects/object.h"

namespace Tamber {

void StageMarks::Show(const ReputationConfig::ReputationValueConfig& stage) {
  const std::array marks{std::pair{stage.showGoldCrownNum, goldCrownImage},
                         std::pair{stage.showSilverCrownNum, silverCrownImage},
                         std::pair{stage.showDiamondNum, diamondImage},
                         std::pair{stage.showHeartNum, heartImage}};
  auto image = stageImageList.begin();
  for (const auto& [count, picture] : marks) {
    for (int i = 0; i < count && image != stageImageList.end(); ++i) (*image++)->SetSprite(picture);
  }
  for (; image != stageImageList.end(); ++image) (*image)->SetSprite(emptyHeartImage);
}

}  // namespace Tamber
