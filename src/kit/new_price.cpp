#include "kit/new_price.h"

#include <algorithm>

#include "engine/time/game_time.h"
#include "engine/time/tween_functions.h"

namespace Tamber {

void NewPrice::Show(ItemTypeEnum type, Object& icon) {
  constexpr double SECONDS = 0.8;
  icon_ = &icon;
  if (std::exchange(type_, type).value_or(type) != type) seenAt_ = gameTime.realNow + SECONDS;
}

// Who taps on and on has not looked yet.
bool NewPrice::Refuses() {
  constexpr double BETWEEN_QUICK_TAPS = 0.4;
  if (gameTime.realNow >= seenAt_) return false;
  seenAt_ = std::max(seenAt_, gameTime.realNow + BETWEEN_QUICK_TAPS);
  if (icon_) {
    tween::Kill(icon_, true);
    tween::PunchScale(icon_, {0.5f, 0.5f}, 0.4f, 2);
  }
  return true;
}

}  // namespace Tamber
