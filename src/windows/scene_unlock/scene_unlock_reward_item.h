#pragma once

#include "data/tables/scene_config.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

// A guest or a car of a new showroom, on a tile that lands with a flash.
class SceneUnlockRewardItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> shineBgImage, shineRangeImage;
  Ref<Image> itemImg;
  Ref<LocalizationText> itemName;
  int maxWidth = 160, maxHeight = 140;  // of a car; guests are always as tall
  COMPONENT(SceneUnlockRewardItem, Component, shineBgImage, shineRangeImage, itemImg, itemName, maxWidth,
            maxHeight)

  void Init(const SceneUnlockRewardItemConfig& config);
  void Land();  // not to be seen before
};

}  // namespace Tamber
