#include "effects/pooled_effect.h"

#include "engine/time/tween_functions.h"
#include "shell/object_mgr.h"

namespace Tamber {

void PooledEffect::Free() {
  tween::Kill(this);
  if (ObjectMgr::instance) ObjectMgr::instance->Free(GetKind().type->name, &GetObject());
}

void PooledEffect::FreeLater(float seconds, std::function<void()> complete) {
  CallLater(seconds, [this, complete = std::move(complete)] {
    if (complete) complete();
    Free();
  });
}

}  // namespace Tamber
