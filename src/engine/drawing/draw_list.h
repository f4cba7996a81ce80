#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/types/geometry.h"

namespace engine {

class Texture;

// Where something stands in the stack of the picture: cameras first, then sorting layers, then the order
// inside them. Of equals, what was added later is painted above.
struct PaintOrder {
  std::uint8_t camera = 0;
  std::uint8_t layer = 0;
  int order = 0;
};

enum class Blend : std::uint8_t { NORMAL, ADD };  // ADD brightens what is below it

// Everything that a frame shows, as triangles in pixels of the window (y down), put in order and joined into
// as few batches as possible. It keeps its memory from frame to frame. Components don't use it directly, but
// through Brush.
class DrawList;

}  // namespace engine
