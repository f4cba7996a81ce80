#include "scene/sequence/fever_effects.h"

#include "engine/objects/template.h"
#include "scene/sequence/sparks.h"

namespace Tamber::FeverEffects {

Object* ShowHotSellCoinFlute(Vec2 pos, Object* parent) {
  Object* flute = Instantiate("Prefab/Effect/HotSellCoinFlute", parent);
  if (flute) flute->SetPosition(pos);
  return flute;
}

void ShowStarExplosion(Vec2 pos) { ShowSparks("Prefab/Effect/StarExplosion", pos, 3); }

}  // namespace Tamber::FeverEffects
