#include "framework/delay_util.h"

#include "engine/objects/world.h"

namespace Quillon::DelayUtil {

RoutineHandle DelayDo(float delaySecond, std::function<void()> complete, Tracked* owner) {
  World& world = World::Current();
  return world.GetScheduler().Call(owner ? owner : world.Root(), delaySecond, -1, std::move(complete));
}

}  // namespace Quillon::DelayUtil
