#include "scene/sequence/sparks.h"

#include "effects/effect_mgr.h"
#include "engine/objects/template.h"

namespace Tamber {

void ShowSparks(const char* path, Vec2 pos, double seconds) {
  Object* sparks = Instantiate(path, EffectMgr::instance->storeScene);
  if (!sparks) return;
  sparks->SetPosition(pos);
  EffectMgr::instance->CallLater(seconds, [sparks = Ref(sparks)] {
    if (sparks) sparks->Destroy();
  });
}

}  // namespace Tamber
