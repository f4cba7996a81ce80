#include "services/collectible_timer.h"

#include "framework/date_util.h"
#include "framework/random_util.h"
#include "services/damaged_record.h"

namespace Tamber {

void CollectibleTimer::Repair(Vec2Int longest) {
  ClampToRange("shortest pause", range.x, 0, longest.x);
  ClampToRange("longest pause", range.y, range.x, longest.y);
  ClampToRange("rest of a pause", restMs, 0, longest.y);
}

int CollectibleTimer::CountDown(int ms) {
  if (!isRunning) restMs = RandomUtil::RandomExclude(range);
  restMs = std::max(restMs - ms, 0);
  isRunning = restMs > 0;
  return restMs;
}

void CollectibleTimer::Lengthen(Vec2Int step, Vec2Int longest) {
  range.x = std::min(range.x + step.x, longest.x);
  range.y = std::min(range.y + step.y, longest.y);
}

void CollectibleTimer::ShortenWhenIdle(std::int64_t lastCollectMs, const Ranges& ranges) {
  constexpr std::int64_t MINUTE = 60000;
  if (range.x <= ranges.thirtyMinutesIdle.x) return;
  if (lastCollectMs != 0) {
    const std::int64_t idleMs = DateUtil::GetCurMillisecond() - lastCollectMs;
    if (idleMs > 30 * MINUTE) {
      range = ranges.thirtyMinutesIdle;
      return;
    }
    if (range.x <= ranges.threeMinutesIdle.x) return;
    if (idleMs > 3 * MINUTE) {
      range = ranges.threeMinutesIdle;
      return;
    }
  }
  if (range.x > ranges.longest.x) range = ranges.longest;
}

}  // namespace Tamber
