/*
 * Computes easing curves. Apply handles the ends of the time range, then picks a helper: In holds
 * the accelerating formulas, while Out and InOut get theirs by turning these round. Only the
 * elastic curve has a formula of its own in Apply.
 */
#include "engine/time/ease.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

constexpr float PI = std::numbers::pi_v<float>;
constexpr float OVERSHOOT = 1.70158f;

float In(Ease family, float t) {
  switch (family) {
    case Ease::IN_QUAD:
      return t * t;
    case Ease::IN_CUBIC:
      return t * t * t;
    case Ease::IN_SINE:
      return 1 - std::cos(t * PI / 2);
    case Ease::IN_CIRC:
      return 1 - std::sqrt(1 - t * t);
    case Ease::IN_BACK:
      // Dips below 0 first: at 0.5 it is about -0.088.
      return t * t * ((OVERSHOOT + 1) * t - OVERSHOOT);
    case Ease::IN_BOUNCE: {
      // Four parabolas, each lower than the one before, seen from the end.
      float back = 1 - t;
      // STEEPNESS is WIDTH squared, so the first parabola reaches 1 just at 1 / WIDTH, and the
      // shifted ones meet there without a jump.
      constexpr float STEEPNESS = 7.5625f, WIDTH = 2.75f;
      float height;
      if (back < 1 / WIDTH) {
        height = STEEPNESS * back * back;
      } else if (back < 2 / WIDTH) {
        back -= 1.5f / WIDTH;
        height = STEEPNESS * back * back + 0.75f;
      } else if (back < 2.5f / WIDTH) {
        back -= 2.25f / WIDTH;
        height = STEEPNESS * back * back + 0.9375f;
      } else {
        back -= 2.625f / WIDTH;
        height = STEEPNESS * back * back + 0.984375f;
      }
      return 1 - height;
    }
    default:
      return t;
  }
}

float Out(Ease family, float t) { return 1 - In(family, 1 - t); }

// The halves meet at 0.5. For IN_QUAD, 0.25 gives 0.125 and 0.75 gives 0.875.
float InOut(Ease family, float t) { return t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2; }

}  // namespace

float Apply(Ease ease, float t) {
  if (t <= 0) return 0;
  // Makes the end exact; the elastic curve would stop at about 1.0005.
  if (t >= 1) return 1;
  switch (ease) {
    case Ease::LINEAR:
      return t;
    case Ease::OUT_QUAD:
      return Out(Ease::IN_QUAD, t);
    case Ease::IN_OUT_QUAD:
      return InOut(Ease::IN_QUAD, t);
    case Ease::OUT_CUBIC:
      return Out(Ease::IN_CUBIC, t);
    case Ease::IN_OUT_CUBIC:
      return InOut(Ease::IN_CUBIC, t);
    case Ease::OUT_SINE:
      return Out(Ease::IN_SINE, t);
    case Ease::IN_OUT_SINE:
      return InOut(Ease::IN_SINE, t);
    case Ease::OUT_CIRC:
      return Out(Ease::IN_CIRC, t);
    case Ease::IN_OUT_CIRC:
      return InOut(Ease::IN_CIRC, t);
    case Ease::OUT_BACK:
      return Out(Ease::IN_BACK, t);
    case Ease::IN_OUT_BACK:
      return InOut(Ease::IN_BACK, t);
    case Ease::OUT_BOUNCE:
      return Out(Ease::IN_BOUNCE, t);
    case Ease::IN_OUT_BOUNCE:
      return InOut(Ease::IN_BOUNCE, t);
    case Ease::OUT_ELASTIC:
      return std::pow(2.0f, -10 * t) * std::sin((t - 0.075f) * 2 * PI / 0.3f) + 1;
    default:
      // The IN kinds are used as they are.
      return In(ease, t);
  }
}

}  // namespace engine
