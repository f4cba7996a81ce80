#pragma once

#include <optional>
#include <vector>

#include "effects/pooled_effect.h"

namespace Tamber {

// A few diamonds come out of one point, one after the other, and fly to the top bar.
class LittleDiamondRemoveFx : public PooledEffect {
 public:
  Ref<Object> diamondList;                                                   // the icons below it
  std::vector<float> startScaleTimeList, endScaleTimeList, endMoveTimeList;  // wait, growth, flight
  COMPONENT(LittleDiamondRemoveFx, PooledEffect, diamondList, startScaleTimeList, endScaleTimeList,
            endMoveTimeList)

  // For the next show only.
  void SetTargetPos(Vec2 pos) { targetPos = pos; }
  void Play(Vec2 startPos, std::function<void()> complete);

 private:
  Routine Fly(Vec2 target);

  std::optional<Vec2> targetPos;
};

}  // namespace Tamber
