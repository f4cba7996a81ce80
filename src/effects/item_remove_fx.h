#pragma once

#include <vector>

#include "data/enums/item_enums.h"
#include "effects/pooled_effect.h"
#include "engine/particles/particles.h"

namespace Tamber {

// A heap of coins or diamonds pops up in front of a light, and then each of them streams into the top bar at
// a time of its own. The heap lies as its template has it.
class ItemRemoveFx : public PooledEffect {
 public:
  ItemTypeEnum item = ItemTypeEnum::COIN;
  Ref<Object> diamondParent;                              // with the icons below it
  std::vector<float> startMoveTimeList, endMoveTimeList;  // for each: when it sets off, and how long it flies
  float endScale = 1;                                     // of what is left of the heap
  FIELDS_OF(ItemRemoveFx, PooledEffect, item, diamondParent, startMoveTimeList, endMoveTimeList, endScale)

  void Play(std::function<void()> complete);

 private:
  void LayOut();
  Routine Fly();

  std::vector<Vec3> diamondPosList;
};

class SomeCoinRemoveFx : public ItemRemoveFx {
 public:
  COMPONENT(SomeCoinRemoveFx, ItemRemoveFx)
};

class SomeDiamondRemoveFx : public ItemRemoveFx {
 public:
  COMPONENT(SomeDiamondRemoveFx, ItemRemoveFx)
};

}  // namespace Tamber
