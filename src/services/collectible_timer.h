#pragma once

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

// When the next star or praise appears, as its saved record has it. The pause is drawn from a range that
// grows with everything the player collects, and shrinks while nothing is. Times are milliseconds.
struct CollectibleTimer {
  bool& isRunning;
  int& restMs;
  Vec2Int& range;

  void Repair(Vec2Int longest);  // when it was damaged
  int CountDown(int ms);         // what is left; at 0 the next one appears

  struct Ranges {
    Vec2Int longest;
    Vec2Int threeMinutesIdle;
    Vec2Int thirtyMinutesIdle;
  };
  void Lengthen(Vec2Int step, Vec2Int longest);
  void ShortenWhenIdle(std::int64_t lastCollectMs, const Ranges& ranges);  // 0 before the first
};

}  // namespace Tamber
