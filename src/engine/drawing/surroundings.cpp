#include "engine/drawing/surroundings.h"

#include <algorithm>
#include <utility>

#include "engine/drawing/brush.h"
#include "engine/drawing/sprite.h"

namespace engine {

void Surroundings::Draw(DrawList& list, const Sprite* wanted, Vec2 window, float left, float right) {
  constexpr float STEP = 1.0f / 30;  // of a change, in each frame
  list.Clear();
  if (left <= 0 && right >= window.x) return;
  if (!shown_) shown_ = wanted;
  if (!coming_ && wanted != shown_ && wanted && wanted->IsReady()) coming_ = wanted, share_ = 0;
  if (coming_) share_ = std::min(1.0f, share_ + STEP);

  Brush brush;
  brush.list = &list;
  brush.toScreen = {1, 0, 0, -1, 0, window.y};
  const auto add = [&](const Sprite& drawing, float opacity) {
    const Vec2 size = drawing.GetSize();
    const float scale = std::max(window.x / size.x, window.y / size.y);
    const Box box{(window.x - size.x * scale) / 2, (window.y - size.y * scale) / 2, size.x * scale,
                  size.y * scale};
    for (const Box& side : {Box{0, 0, left, window.y}, Box{right, 0, window.x - right, window.y}}) {
      brush.clip = side;
      brush.Draw(drawing.GetPixels(ScaledPixels::usualScale), {}, box, {1, 1, 1, opacity});
    }
  };
  if (shown_) add(*shown_, 1);
  if (coming_) add(*coming_, share_);
  if (share_ >= 1 && coming_) shown_ = std::exchange(coming_, nullptr);
}

}  // namespace engine
