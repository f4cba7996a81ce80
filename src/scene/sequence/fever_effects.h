#pragma once

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace engine {
class Object;
}

namespace Tamber::FeverEffects {

// Coins bubble out of a buyer for as long as the object lives that comes back. Null when there is no such
// effect.
Object* ShowHotSellCoinFlute(Vec2 pos, Object* parent);
// Where a star appears.
void ShowStarExplosion(Vec2 pos);

}  // namespace Tamber::FeverEffects
