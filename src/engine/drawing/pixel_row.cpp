/*
 * Paints one row of pixels from front to back: what the row already holds stays on top, and an
 * item shows only as far as that lets it through. The PaintRow for items picks a source for the
 * pixels, a template wraps it with tint, light or cut, and the loops then run over the finished
 * source, in fours if useAvx2 is set and in pairs for what remains. The kind of source is thus
 * chosen once a row and not for each pixel.
 */
#include "engine/drawing/pixel_row.h"

#include <cstring>

#include "engine/drawing/pixel_row_avx2.h"
#include "engine/drawing/pixel_source.h"

namespace engine {

namespace {

using namespace row;

std::uint64_t Pack(Channels c) {
  const Bytes bytes = __builtin_convertvector(c, Bytes);
  std::uint64_t both;
  std::memcpy(&both, &bytes, sizeof both);
  return both;
}

// Puts two pixels below two others. Rounding leaves no gap: what has something opaque below it is opaque, too,
// and nothing farther down need be painted there.
std::uint64_t Under(std::uint64_t above, Channels below) {
  Bytes bytes;
  std::memcpy(&bytes, &above, sizeof bytes);
  const Channels top = Widen(bytes);
  // Counted from 256 so that nothing is lost: below an opacity of 128 an opaque pixel adds 255 *
  // 128 >> 8 = 127, which makes 255. Below 255 the room is 1, and it adds 0.
  const Channels room = 256 - OpacityOf(top);
  const auto sum = reinterpret_cast<std::int16_t __attribute__((vector_size(16)))>(top + (below * room >> 8));
  // Pack keeps only the low byte of a channel, so without this limit a sum of 256 would turn into
  // 0.
  return Pack(reinterpret_cast<Channels>(sum > 255 ? 255 : sum));
}

template <class Source>
void PaintPairs(std::uint32_t* to, int count, Source source) {
  constexpr std::uint64_t BOTH_OPAQUE = std::uint64_t{OPAQUE} << 32 | OPAQUE;
  for (; count > 1; count -= 2, to += 2) {
    std::uint64_t above;
    std::memcpy(&above, to, sizeof above);
    if ((above & BOTH_OPAQUE) == BOTH_OPAQUE) {
      // The source has to move on where nothing is painted, too, or the pixels after these would
      // come from the wrong place.
      source.Skip(2);
      continue;
    }
    above = above == 0 ? Pack(source.Next()) : Under(above, source.Next());
    std::memcpy(to, &above, sizeof above);
  }
  // The odd pixel is widened with an empty neighbour, which the cast drops again.
  if (count == 1) *to = static_cast<std::uint32_t>(Under(*to, source.Last()));
}

template <class Source>
void PaintRow(std::uint32_t* to, int count, Source source) {
  if (useAvx2 && count >= 4) {
    const int fours = count / 4 * 4;
    PaintRowAvx2(to, fours, source);
    // Of 23 pixels 20 are done by now; this leads the source to the 21st, and PaintPairs does the
    // last 3.
    source.Skip(fours);
    to += fours, count -= fours;
  }
  PaintPairs(to, count, source);
}

template <class Source>
void PaintRow(std::uint32_t* to, int count, const DrawList::Item& item, float x, float y, Source source) {
  const Channels tint = Spread(item.tint);
  if (item.cut != DrawCommand::WHOLE) {
    if (item.blend == Blend::LIGHT) {
      PaintPairs(to, count, Cut<Lit<Source>>{{source, tint}, &item, x, y});
    } else {
      PaintPairs(to, count, Cut<Tinted<Source>>{{source, tint}, &item, x, y});
    }
  } else if (item.blend == Blend::LIGHT) {
    PaintRow(to, count, Lit<Source>{source, tint});
  } else if (item.isTinted) {
    PaintRow(to, count, Tinted<Source>{source, tint});
  } else {
    PaintRow(to, count, source);
  }
}

}  // namespace

void PaintRow(std::uint32_t* to, int x, int y, int count, const DrawList::Item& item) {
  const float middleX = static_cast<float>(x) + 0.5f, middleY = static_cast<float>(y) + 0.5f;
  if (!item.pixels) {
    const Channels white = Spread({255, 255, 255, 255});
    PaintRow(to, count, item, middleX, middleY, Plain{white});
  } else if (item.isCopy) {
    const auto left = static_cast<int>(item.toPixels.tx), top = static_cast<int>(item.toPixels.ty);
    const std::uint32_t* from = item.pixels->At(x + left, y + top);
    // The next row will be wanted soon, and the processor can't guess where it lies.
    constexpr int AT_ONCE = 16;  // pixels that memory hands out together
    // On the last row this points beyond the picture, but a prefetch is only a hint and does not
    // fault.
    for (int i = 0; i < count; i += AT_ONCE) __builtin_prefetch(from + item.pixels->Stride() + i);
    PaintRow(to, count, item, middleX, middleY, Copied{from});
  } else {
    PaintRow(to, count, item, middleX, middleY, Sampled(item, {middleX, middleY}, count));
  }
}

void PaintRow(std::uint32_t* to, int count, std::uint32_t color) {
  Bytes bytes{};
  std::memcpy(&bytes, &color, sizeof color);
  const Channels one = Widen(bytes);
  PaintRow(to, count, Plain{__builtin_shufflevector(one, one, 0, 1, 2, 3, 0, 1, 2, 3)});
}

}  // namespace engine
