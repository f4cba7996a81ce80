#include "effects/pooled_effect.h"

#include <algorithm>

#include "engine/drawing/camera.h"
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

Vec2 PooledEffect::ClampToView(Vec2 place, float left, float right) const {
  const Camera* camera = Camera::Of(GetObject());
  const Box view = camera ? camera->GetView() : Box();
  if (!view.Contains(place)) return place;
  const float leftmost = view.x + left, rightmost = view.x + view.width - right;
  return {std::clamp(place.x, leftmost, std::max(leftmost, rightmost)), place.y};
}

}  // namespace Tamber
