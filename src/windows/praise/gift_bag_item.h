#pragma once

#include "windows/reward/base_reward_item.h"

namespace Tamber {

// A tile that jumps out of a gift box.
class GiftBagItem : public BaseRewardItem {
 public:
  COMPONENT(GiftBagItem, BaseRewardItem)

  static constexpr int ANY_PILE = -1;

  // Coins and diamonds lie in piles that grow with the boxes opened that day.
  void SetAsPraiseAward(int boxTime);
  // Completes when it has landed and its story is over; at once if it was shown before.
  void ShowAni(Vec2 startPos, Action action, float aniTime);

  void OnCreate() override;

 protected:
  void PostInit() override;

 private:
  Sprite* FindIcon() const;

  int boxOpenTime = ANY_PILE;
  Vec2 iconRoom;
};

}  // namespace Tamber
