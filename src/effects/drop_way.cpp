/*
 * Draws a random offset: 0.4 to 0.8 to either side, and up to half a unit down.
 */
#include "effects/drop_way.h"

#include "framework/random_util.h"

namespace Tamber {

Vec2 DrawDropWay() {
  constexpr Vec2 ASIDE{0.4f, 0.8f}, DOWN{-0.5f, 0};
  const bool isRight = RandomUtil::RandomInclude(1, 10) < 5;
  const float aside = RandomUtil::RandomExclude(ASIDE);
  return {isRight ? aside : -aside, RandomUtil::RandomExclude(DOWN)};
}

}  // namespace Tamber
