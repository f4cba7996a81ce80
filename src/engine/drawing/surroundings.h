#pragma once

#include "engine/drawing/draw_list.h"

namespace engine {

class Sprite;

// The pillarbox: what a window shows at the sides of the game's picture when it is wider. The drawing reaches over the
// whole window, and the picture hides its middle. It is out of focus, so it is painted in its own small size and
// stretched. The first one is there at once, and another one fades in over it.
class Surroundings {
 public:
  // Fills the list with what the window shows in this frame. The picture stands between `left` and `right`.
  void Draw(DrawList& list, const Sprite* wanted, Vec2 window, float left, float right);

 private:
  const Sprite* shown_ = nullptr;
  const Sprite* coming_ = nullptr;  // while it fades in
  float share_ = 0;                 // of the way that it has come
};

}  // namespace engine
