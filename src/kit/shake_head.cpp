#include "kit/shake_head.h"

#include "engine/time/tween_functions.h"

namespace Tamber {

void ShakeHead(Object& button) {
  constexpr float DEGREES = 5, SECONDS = 0.4f;
  tween::Kill(&button, true);
  tween::PunchRotation(&button, DEGREES, SECONDS, 6);
}

}  // namespace Tamber
