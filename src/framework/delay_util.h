#pragma once

#include <functional>

#include "engine/time/routine.h"
#include "framework/names.h"

namespace Quillon::DelayUtil {

// Calls `complete` once after that much game time. With an owner it dies with it; without one it lives as
// long as the object tree.
RoutineHandle DelayDo(float delaySecond, std::function<void()> complete, Tracked* owner = nullptr);

}  // namespace Quillon::DelayUtil
