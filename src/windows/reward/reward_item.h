#pragma once

#include "engine/drawing/sprite.h"
#include "windows/reward/base_reward_item.h"

namespace Tamber {

// The tile of the reward windows.
class RewardItem : public BaseRewardItem {
 public:
  Ref<Image> shineBgImage;     // flashes behind the tile as it lands
  Ref<Image> shineRangeImage;  // and a ring spreads
  Sprite* coinSprite = nullptr;
  Sprite* diamondSprite = nullptr;
  COMPONENT(RewardItem, BaseRewardItem, shineBgImage, shineRangeImage, coinSprite, diamondSprite)

 protected:
  void PostInit() override;
  void Appear(Action there) override;
};

}  // namespace Tamber
