#pragma once

#include <vector>

#include "windows/reward/base_reward_item.h"

namespace Tamber {

// The tiles of a window that hands out rewards, on the object in which they lie. They land one after another,
// or all at once when the player is in a hurry, and in the end fly to where they are counted.
class RewardTiles : public Component {
 public:
  COMPONENT(RewardTiles, Component)
  using Action = BaseRewardItem::Action;

  // From now on the tile shows this reward, but stays invisible until it lands.
  void Add(BaseRewardItem* tile, const ItemConfig& reward);
  const std::vector<Ref<BaseRewardItem>>& All() const { return tiles; }

  // Waits until the tile has landed and its story is told, and in any case for so long.
  Routine Land(Ref<BaseRewardItem> tile, double atLeast);
  // Whatever isn't there yet, at once. But car models wait until the story of the one before is told.
  void LandAll(Action done) { LandFrom(0, std::move(done)); }
  void ScaleOut(Action done);  // one after another
  // The coins may wait until the diamonds are out of the way.
  void FlyHome(bool diamondsFirst = false) const;

 private:
  void LandFrom(std::size_t index, Action done);

  std::vector<Ref<BaseRewardItem>> tiles;
};

}  // namespace Tamber
