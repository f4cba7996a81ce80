#pragma once

#include "engine/types/fields.h"

namespace engine {

ENUMERATION(Ease, OUT_QUAD, LINEAR, IN_QUAD, IN_OUT_QUAD, IN_CUBIC, OUT_CUBIC, IN_OUT_CUBIC, IN_SINE,
            OUT_SINE, IN_OUT_SINE, IN_CIRC, OUT_CIRC, IN_OUT_CIRC, IN_BACK, OUT_BACK, IN_OUT_BACK,
            OUT_ELASTIC, IN_BOUNCE, OUT_BOUNCE, IN_OUT_BOUNCE)

inline constexpr Ease DEFAULT_EASE = Ease::OUT_QUAD;

// Maps time from 0 to 1 to progress from 0 to 1; some curves overshoot on the way.
float Apply(Ease ease, float time);

}  // namespace engine
