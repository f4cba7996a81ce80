#include "scene/sequence/fever_effects.h"

#include "effects/effect_mgr.h"
#include "engine/objects/template.h"

namespace Tamber::FeverEffects {

Object* ShowHotSellCoinFlute(Vec2 pos, Object* parent) {
  Object* flute = Instantiate("Prefab/Effect/HotSellCoinFlute", parent);
  if (flute) flute->SetPosition(pos);
  return flute;
}

void ShowStarExplosion(Vec2 pos) {
  constexpr double SECONDS = 3;
  Object* explosion = Instantiate("Prefab/Effect/StarExplosion", EffectMgr::instance->storeScene);
  if (!explosion) return;
  explosion->SetPosition(pos);
  EffectMgr::instance->CallLater(SECONDS, [explosion = Ref(explosion)] {
    if (explosion) explosion->Destroy();
  });
}

}  // namespace Tamber::FeverEffects
