#pragma once

#include <array>
#include <cmath>
#include <cstdint>
#include <vector>

#include "engine/types/geometry.h"

namespace engine {

class Pixels;

// Where something stands in the stack of the picture: cameras first, then sorting layers, then the order
// inside them. Of equals, what was added later is painted above.
struct PaintOrder {
  std::uint8_t camera = 0;
  std::uint8_t layer = 0;
  int order = 0;
};

// ADD brightens what is below by the picture's colours, LIGHT by the tint alone wherever the picture is.
enum class Blend : std::uint8_t { NORMAL, ADD, LIGHT };

// The half of the screen where x * a + y * b + c is above 0. The sum is the distance from the edge in pixels.
struct HalfPlane {
  float a = 0, b = 0, c = 1;
};

// The whole pixel that something is moved onto to be sharp. Halves are frequent, and must always be rounded
// the same way, wherever the camera stands, or things would jump against each other.
inline float NearestPixel(float place) { return std::floor(place + 0.53f); }

// The number of the pixel that begins where an edge is taken to lie. A pixel whose middle lies on the edge, give or
// take what is lost by calculating, belongs to what ends there: no two neighbours share it or leave it out.
inline constexpr float TO_NEXT_PIXEL = 0.505f;
inline float PixelFrom(float edge) { return std::floor(edge + TO_NEXT_PIXEL); }

// One picture on the screen, or a plain colour. Components don't make them directly, but through Brush.
struct DrawCommand {
  const Pixels* pixels = nullptr;  // they must live until the list is painted
  Affine place;                    // from the pixels (y down) to the pixels of the screen
  Box part;                        // of the pixels, or of their plane when there are none
  Color color;
  Blend blend = Blend::NORMAL;
  bool isStill = false;  // may be moved by less than a pixel to be sharp
  Vec2 drift;            // how far a moving camera is between two pixels; what is still moves along with it
  enum { WHOLE, BOTH, EITHER } cut = WHOLE;  // only what lies in both or in either of two halves
  std::array<HalfPlane, 2> halves;
};

// Everything that a frame shows. It keeps its memory from frame to frame.
class DrawList {
 public:
  void Clear();
  void Add(const DrawCommand& command, const PaintOrder& order, const Box& clip);
  void Sort();

  // Places between pixels are taken in sixteenths, rounded.
  static constexpr float HALF_STEP = 0.5f / 16;

  // What a command draws, made ready for painting row by row.
  struct Side {
    float x, y, slope;
    float At(float row) const { return x + (row - y) * slope; }
  };
  struct Item {
    const Pixels* pixels;
    int left, top, right, bottom;  // pixels of the screen that it may touch
    std::array<Vec2, 4> corners;   // on the screen, in their order
    Affine toPixels;               // from the screen
    std::array<Side, 2> lefts, rights;
    std::array<std::uint16_t, 4> tint;  // blue, green, red, opacity, up to 256
    bool isCopy;                        // pixel by pixel, with toPixels.tx and ty whole numbers
    bool isTinted;
    Blend blend;
    decltype(DrawCommand::cut) cut;
    std::array<HalfPlane, 2> halves;
    std::uint64_t look;  // a hash of all that decides how it looks, but for its place
    std::uint64_t hash;  // and with it
  };
  std::uint64_t Hash() const;  // the same for lists that look the same
  std::size_t Size() const { return items_.size(); }
  // From the bottom (0) to the top.
  const Item& operator[](std::size_t index) const { return items_[sorted_[index] & SEQUENCE]; }

 private:
  static constexpr std::uint64_t SEQUENCE = 0xffffff;
  std::vector<Item> items_;
  std::vector<std::uint64_t> sorted_;  // camera, layer, order and, in the lowest 24 bits, the item
  std::vector<std::uint64_t> sorting_;
};

}  // namespace engine
