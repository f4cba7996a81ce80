#pragma once

#include "windows/reward/base_reward_item.h"

namespace Tamber {

// A tile that jumps out of a box.
class GiftBagItem : public BaseRewardItem {
 public:
  COMPONENT(GiftBagItem, BaseRewardItem)

  static constexpr int ANY_PILE = -1;

  void SetBox(Object* itsBox) { box = itsBox; }
  // Coins and diamonds lie in piles that grow with the boxes opened that day.
  void SetAsPraiseAward(int boxTime);

  void OnCreate() override;

 protected:
  void PostInit() override;
  void Appear(Action there) override;

 private:
  Sprite* FindIcon() const;

  Ref<Object> box;
  int boxOpenTime = ANY_PILE;
  Vec2 iconRoom;
};

}  // namespace Tamber
