#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <cstring>
#include <utility>

#include "engine/drawing/draw_list.h"
#include "engine/drawing/pixels.h"

// Where the pixels of a painted row come from.
namespace engine::row {

// Two neighbouring pixels: as they are kept, and with room to calculate.
using Bytes = std::uint8_t __attribute__((vector_size(8)));
using Channels = std::uint16_t __attribute__((vector_size(16)));

inline Channels Widen(Bytes bytes) { return __builtin_convertvector(bytes, Channels); }
inline Channels Load(const std::uint32_t* two) {
  Bytes bytes;
  std::memcpy(&bytes, two, sizeof bytes);
  return Widen(bytes);
}
inline Channels Spread(std::array<std::uint16_t, 4> c) {
  return Channels{c[0], c[1], c[2], c[3], c[0], c[1], c[2], c[3]};
}
inline Channels OpacityOf(Channels c) { return __builtin_shufflevector(c, c, 3, 3, 3, 3, 7, 7, 7, 7); }

// How much each of four neighbouring pixels counts for a point between them, in steps of a sixteenth of a
// pixel. All together make 256.
struct Weights {
  Channels top, bottom;
};
inline const std::array<Weights, 256>& MixTable() {
  static const auto table = [] {
    std::array<Weights, 256> made;
    for (std::uint16_t i = 0; i < 256; ++i) {
      const std::uint16_t x = i % 16, y = i / 16;
      const std::uint16_t l = static_cast<std::uint16_t>(16 - x), t = static_cast<std::uint16_t>(16 - y);
      const auto pair = [](int left, int right) {
        const auto a = static_cast<std::uint16_t>(left), b = static_cast<std::uint16_t>(right);
        return Channels{a, a, a, a, b, b, b, b};
      };
      made[i] = {pair(l * t, x * t), pair(l * y, x * y)};
    }
    return made;
  }();
  return table;
}

// Sources give the pixels of one row, from left to right: two with Next, the last odd one with Last. Skip passes
// over an even number of them.

// A picture in its own size.
struct Copied {
  const std::uint32_t* from;
  void Skip(int count) { from += count; }
  Channels Next() { return Load(std::exchange(from, from + 2)); }
  Channels Last() { return Load(from); }
};

// A picture turned or stretched.
struct Sampled {
  const std::uint32_t* pixels;
  std::ptrdiff_t stride;
  int x, y, stepX, stepY;  // of the pixel's middle, less half a pixel, in 1/65536
  const Weights* weights = MixTable().data();

  // For so many pixels of the screen, the first of which has its middle there.
  Sampled(const DrawList::Item& item, Vec2 middle, int count)
      : pixels(item.pixels->At(0, 0)), stride(item.pixels->Stride()) {
    constexpr float ONE = 65536, TO_CORNER = 0.5f - DrawList::HALF_STEP;
    const Affine& toPixels = item.toPixels;
    const auto steps = static_cast<float>(count - 1);
    const Vec2 first = toPixels * middle - Vec2{TO_CORNER, TO_CORNER};
    const Vec2 last = first + Vec2{toPixels.a, toPixels.b} * steps;
    const Vec2 from = Inside(first, *item.pixels), to = Inside(last, *item.pixels);
    Vec2 step{toPixels.a, toPixels.b};
    if ((from != first || to != last) && steps > 0) step = (to - from) * (1 / steps);
    x = static_cast<int>(from.x * ONE), y = static_cast<int>(from.y * ONE);
    stepX = static_cast<int>(step.x * ONE), stepY = static_cast<int>(step.y * ONE);
  }
  // Keeps a place inside the picture. Rounding may lead past the transparent border, and far past it in a
  // picture that is nearly seen from its edge.
  static Vec2 Inside(Vec2 at, const Pixels& picture) {
    constexpr float LESS = 0.01f;  // at the very edge the next pixel would be read, too
    return {std::clamp(at.x, -1.0f, static_cast<float>(picture.Width()) - LESS),
            std::clamp(at.y, -1.0f, static_cast<float>(picture.Height()) - LESS)};
  }

  void Skip(int count) { x += count * stepX, y += count * stepY; }
  Channels One() {
    const std::uint32_t* at = pixels + (y >> 16) * stride + (x >> 16);
    const Weights& mix = weights[(y >> 8 & 0xf0) | (x >> 12 & 0xf)];
    x += stepX, y += stepY;
    return Load(at) * mix.top + Load(at + stride) * mix.bottom;
  }
  static Channels Add(Channels a, Channels b) {
    return (__builtin_shufflevector(a, b, 0, 1, 2, 3, 8, 9, 10, 11) +
            __builtin_shufflevector(a, b, 4, 5, 6, 7, 12, 13, 14, 15)) >>
           8;
  }
  Channels Next() {
    const Channels first = One();
    return Add(first, One());
  }
  Channels Last() {
    const Channels only = One();
    return Add(only, only);
  }
};

struct Plain {
  Channels color;
  void Skip(int) {}
  Channels Next() { return color; }
  Channels Last() { return color; }
};

template <class Source>
struct Tinted {
  Source source;
  Channels tint;
  void Skip(int count) { source.Skip(count); }
  Channels Next() { return source.Next() * tint >> 8; }
  Channels Last() { return source.Last() * tint >> 8; }
};

// The tint wherever the picture is, but hardly in its shadows.
template <class Source>
struct Lit {
  Source source;
  Channels tint;
  void Skip(int count) { source.Skip(count); }
  Channels Light(Channels c) const {
    const Channels opacity = OpacityOf(c);
    return (opacity * opacity >> 8) * tint >> 8;
  }
  Channels Next() { return Light(source.Next()); }
  Channels Last() { return Light(source.Last()); }
};

// What lies in the halves of a cut picture, with smooth edges.
template <class Source>
struct Cut {
  Source source;
  const DrawList::Item* item;
  float x, y;

  void Skip(int count) { source.Skip(count), x += static_cast<float>(count); }
  std::uint16_t Share(float at) const {
    float share[2];
    for (std::size_t i = 0; i < 2; ++i) {
      const HalfPlane& half = item->halves[i];
      share[i] = std::clamp(half.a * at + half.b * y + half.c + 0.5f, 0.0f, 1.0f);
    }
    const float both =
        item->cut == DrawCommand::BOTH ? std::min(share[0], share[1]) : std::max(share[0], share[1]);
    return static_cast<std::uint16_t>(both * 256);
  }
  Channels Next() {
    const std::uint16_t a = Share(x), b = Share(x + 1);
    x += 2;
    return source.Next() * Channels{a, a, a, a, b, b, b, b} >> 8;
  }
  Channels Last() { return source.Last() * Share(x) >> 8; }
};

}  // namespace engine::row
