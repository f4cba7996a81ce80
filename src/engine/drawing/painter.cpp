#include "engine/drawing/painter.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <cstring>
#include <utility>

namespace engine {

namespace {

constexpr int TILE_WIDTH = 128, TILE_HEIGHT = 32;  // fits into the fastest cache
constexpr std::uint32_t OPAQUE = 0xff000000;

// Two neighbouring pixels: as they are kept, and with room to calculate.
using Bytes = std::uint8_t __attribute__((vector_size(8)));
using Channels = std::uint16_t __attribute__((vector_size(16)));

Channels Widen(Bytes bytes) { return __builtin_convertvector(bytes, Channels); }
Channels Load(const std::uint32_t* two) {
  Bytes bytes;
  std::memcpy(&bytes, two, sizeof bytes);
  return Widen(bytes);
}
Channels Spread(std::array<std::uint16_t, 4> c) {
  return Channels{c[0], c[1], c[2], c[3], c[0], c[1], c[2], c[3]};
}
Channels OpacityOf(Channels c) { return __builtin_shufflevector(c, c, 3, 3, 3, 3, 7, 7, 7, 7); }

// How much each of four neighbouring pixels counts for a point between them, in steps of a sixteenth of a
// pixel. All together make 256.
struct Weights {
  Channels top, bottom;
};
const std::array<Weights, 256>& MixTable() {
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

// Sources give the pixels of one row, from left to right: two with Next, the last odd one with Last.

// A picture in its own size.
struct Copied {
  const std::uint32_t* from;
  void Skip() { from += 2; }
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

  void Skip() { x += 2 * stepX, y += 2 * stepY; }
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
  void Skip() {}
  Channels Next() { return color; }
  Channels Last() { return color; }
};

template <class Source>
struct Tinted {
  Source source;
  Channels tint;
  void Skip() { source.Skip(); }
  Channels Next() { return source.Next() * tint >> 8; }
  Channels Last() { return source.Last() * tint >> 8; }
};

// The tint wherever the picture is, but hardly in its shadows.
template <class Source>
struct Lit {
  Source source;
  Channels tint;
  void Skip() { source.Skip(); }
  Channels Light(Channels c) const {
    const Channels opacity = OpacityOf(c);
    return (opacity * opacity >> 8) * tint >> 8;
  }
  Channels Next() { return Light(source.Next()); }
  Channels Last() { return Light(source.Last()); }
};

// What lies in the halves of a cut stamp, with smooth edges.
template <class Source>
struct Cut {
  Source source;
  const DrawList::Item* item;
  float x, y;

  void Skip() { source.Skip(), x += 2; }
  std::uint16_t Share(float at) const {
    float share[2];
    for (std::size_t i = 0; i < 2; ++i) {
      const HalfPlane& half = item->halves[i];
      share[i] = std::clamp(half.a * at + half.b * y + half.c + 0.5f, 0.0f, 1.0f);
    }
    const float both = item->cut == Stamp::BOTH ? std::min(share[0], share[1]) : std::max(share[0], share[1]);
    return static_cast<std::uint16_t>(both * 256);
  }
  Channels Next() {
    const std::uint16_t a = Share(x), b = Share(x + 1);
    x += 2;
    return source.Next() * Channels{a, a, a, a, b, b, b, b} >> 8;
  }
  Channels Last() { return source.Last() * Share(x) >> 8; }
};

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
  const Channels room = 256 - OpacityOf(top);
  const auto sum = reinterpret_cast<std::int16_t __attribute__((vector_size(16)))>(top + (below * room >> 8));
  return Pack(reinterpret_cast<Channels>(sum > 255 ? 255 : sum));
}

template <class Source>
void PaintRow(std::uint32_t* to, int count, Source source) {
  constexpr std::uint64_t BOTH_OPAQUE = std::uint64_t{OPAQUE} << 32 | OPAQUE;
  for (; count > 1; count -= 2, to += 2) {
    std::uint64_t above;
    std::memcpy(&above, to, sizeof above);
    if ((above & BOTH_OPAQUE) == BOTH_OPAQUE) {
      source.Skip();
      continue;
    }
    above = above == 0 ? Pack(source.Next()) : Under(above, source.Next());
    std::memcpy(to, &above, sizeof above);
  }
  if (count == 1) *to = static_cast<std::uint32_t>(Under(*to, source.Last()));
}

template <class Source>
void PaintRow(std::uint32_t* to, int count, const DrawList::Item& item, float x, float y, Source source) {
  const Channels tint = Spread(item.tint);
  if (item.cut != Stamp::WHOLE) {
    if (item.blend == Blend::LIGHT) {
      PaintRow(to, count, Cut<Lit<Source>>{{source, tint}, &item, x, y});
    } else {
      PaintRow(to, count, Cut<Tinted<Source>>{{source, tint}, &item, x, y});
    }
  } else if (item.blend == Blend::LIGHT) {
    PaintRow(to, count, Lit<Source>{source, tint});
  } else if (item.isTinted) {
    PaintRow(to, count, Tinted<Source>{source, tint});
  } else {
    PaintRow(to, count, source);
  }
}

void PaintRow(std::uint32_t* to, int x, int y, int count, const DrawList::Item& item) {
  const float middleX = static_cast<float>(x) + 0.5f, middleY = static_cast<float>(y) + 0.5f;
  if (!item.pixels) {
    const Channels white = Spread({255, 255, 255, 255});
    PaintRow(to, count, item, middleX, middleY, Plain{white});
  } else if (item.isCopy) {
    const auto left = static_cast<int>(item.toPixels.tx), top = static_cast<int>(item.toPixels.ty);
    PaintRow(to, count, item, middleX, middleY, Copied{item.pixels->At(x + left, y + top)});
  } else {
    PaintRow(to, count, item, middleX, middleY, Sampled(item, {middleX, middleY}, count));
  }
}

// The part of the screen that one thread paints. Of each row it knows what is still to be painted.
class TileCanvas {
 public:
  TileCanvas(Pixels& picture, int left, int top)
      : picture_(picture),
        left_(left),
        top_(top),
        right_(std::min(left + TILE_WIDTH, picture.Width())),
        bottom_(std::min(top + TILE_HEIGHT, picture.Height())) {
    rows_.fill({right_, left_});
  }

  // Only what lies in opened boxes is painted anew.
  template <class Box>
  void Open(const Box& box) {
    const int from = std::max(box.left, left_), to = std::min(box.right, right_);
    const int bottom = std::min(box.bottom, bottom_);
    for (int y = std::max(box.top, top_); y < bottom; ++y) {
      Row& row = rows_[static_cast<std::size_t>(y - top_)];
      row = {std::min(row.from, from), std::max(row.to, to)};
    }
  }
  void Clear() {
    for (int y = top_; y < bottom_; ++y) {
      const Row& row = rows_[static_cast<std::size_t>(y - top_)];
      if (row.from >= row.to) continue;
      std::fill_n(picture_.At(row.from, y), row.to - row.from, 0u);
      ++openRows_;
    }
  }
  bool IsFull() const { return openRows_ == 0; }

  void Paint(const DrawList::Item& item) {
    const int bottom = std::min(item.bottom, bottom_);
    for (int y = std::max(item.top, top_); y < bottom; ++y) {
      Row& row = rows_[static_cast<std::size_t>(y - top_)];
      if (row.from >= row.to) continue;
      const float middle = static_cast<float>(y) + 0.5f;
      const float left = std::max(item.lefts[0].At(middle), item.lefts[1].At(middle));
      const float right = std::min(item.rights[0].At(middle), item.rights[1].At(middle));
      const int from = FirstPixel(left, std::max(item.left, row.from)),
                to = EndPixel(right, std::min(item.right, row.to));
      if (from >= to) continue;
      PaintRow(picture_.At(from, y), from, y, to - from, item);
      if (from == row.from || to == row.to) Narrow(row, y);
    }
  }

  void PaintGround(std::uint32_t color) {
    Bytes bytes{};
    std::memcpy(&bytes, &color, sizeof color);
    const Channels channels = Widen(bytes);
    for (int y = top_; y < bottom_; ++y) {
      const Row& row = rows_[static_cast<std::size_t>(y - top_)];
      if (row.from >= row.to) continue;
      PaintRow(picture_.At(row.from, y), row.to - row.from,
               Plain{__builtin_shufflevector(channels, channels, 0, 1, 2, 3, 0, 1, 2, 3)});
    }
  }

 private:
  struct Row {
    int from, to;
  };
  static int FirstPixel(float x, int limit) {
    return x <= static_cast<float>(limit) ? limit : static_cast<int>(std::min(x, 1e6f) + 0.4999999f);
  }
  static int EndPixel(float x, int limit) {
    return x >= static_cast<float>(limit) ? limit : static_cast<int>(std::max(x, 0.0f) + 0.4999999f);
  }
  void Narrow(Row& row, int y) {
    const std::uint32_t* pixels = picture_.At(0, y);
    while (row.from < row.to && pixels[row.from] >= OPAQUE) ++row.from;
    while (row.from < row.to && pixels[row.to - 1] >= OPAQUE) --row.to;
    if (row.from >= row.to) --openRows_;
  }

  Pixels& picture_;
  int left_, top_, right_, bottom_;
  int openRows_ = 0;
  std::array<Row, TILE_HEIGHT> rows_;
};

std::uint32_t ToPixel(const Color& color) {
  const auto part = [](float value) {
    return static_cast<std::uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
  };
  return OPAQUE | part(color.r) << 16 | part(color.g) << 8 | part(color.b);
}

// Whether one can be shown in place of the other for a single frame without anybody noticing.
bool IsNearly(const DrawList::Item& a, const DrawList::Item& b) {
  constexpr float PIXELS = 0.4f;
  const auto isNear = [](Vec2 from, Vec2 to) {
    return std::abs(from.x - to.x) < PIXELS && std::abs(from.y - to.y) < PIXELS;
  };
  const auto isNextTo = [](int from, int to) { return std::abs(from - to) <= 1; };  // unless a mask moves
  return a.look == b.look && isNextTo(a.left, b.left) && isNextTo(a.top, b.top) &&
         isNextTo(a.right, b.right) && isNextTo(a.bottom, b.bottom) &&
         std::ranges::equal(a.corners, b.corners, isNear);
}

// Finds the first element from there on with that value, or else the end. Two frames differ little, so it
// looks only at the next few.
template <class T>
std::size_t FindSoon(const std::vector<T>& all, std::size_t from, std::uint64_t T::*member,
                     std::uint64_t value) {
  constexpr std::size_t NEAR = 16;
  const std::size_t end = std::min(from + NEAR, all.size());
  for (std::size_t i = from; i < end; ++i) {
    if (all[i].*member == value) return i;
  }
  return all.size();
}

}  // namespace

Painter::Painter(int threads)
    : crew_(threads > 0 ? threads : std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, 8)) {
}

void Painter::Begin(int width, int height, std::uint32_t background) {
  if (width == picture_.Width() && height == picture_.Height() && background == background_) return;
  background_ = background;
  picture_ = Pixels(width, height);
  columns_ = (width + TILE_WIDTH - 1) / TILE_WIDTH;
  tiles_.clear();
  tiles_.resize(static_cast<std::size_t>(columns_ * ((height + TILE_HEIGHT - 1) / TILE_HEIGHT)));
}

void Painter::ShareOut(const DrawList& list) {
  for (Tile& tile : tiles_) tile.items.clear(), tile.hash = 0;
  const bool isHolding = !held_.empty();
  for (std::size_t i = 0; i < list.Size(); ++i) {
    const DrawList::Item& item = isHolding ? Hold(list[i]) : list[i];
    const int right = std::min(item.right, picture_.Width()),
              bottom = std::min(item.bottom, picture_.Height());
    for (int y = std::max(item.top, 0) / TILE_HEIGHT; y * TILE_HEIGHT < bottom; ++y) {
      for (int x = std::max(item.left, 0) / TILE_WIDTH; x * TILE_WIDTH < right; ++x) {
        Tile& tile = tiles_[static_cast<std::size_t>(y * columns_ + x)];
        tile.items.push_back(&item);
        tile.hash = (tile.hash ^ item.hash) * 0x9e3779b97f4a7c15;
      }
    }
  }
}

// The item as the frame before showed it if that is nearly the same, or else itself.
const DrawList::Item& Painter::Hold(const DrawList::Item& item) {
  const std::size_t same = FindSoon(held_, nextHeld_, &DrawList::Item::look, item.look);
  if (same == held_.size()) return item;
  nextHeld_ = same + 1;
  return IsNearly(item, held_[same]) ? held_[same] : item;
}

Painter::Rows Painter::Paint(const DrawList& list, int width, int height, const Color& background) {
  Begin(width, height, ToPixel(background));
  ShareOut(list);

  Rows rows{height, 0};
  changed_.clear();
  for (std::size_t i = 0; i < tiles_.size(); ++i) {
    if (tiles_[i].hash == tiles_[i].shownHash && !tiles_[i].isNew) continue;
    tiles_[i].shownHash = tiles_[i].hash;
    changed_.push_back(static_cast<int>(i));
    const int top = static_cast<int>(i) / columns_ * TILE_HEIGHT;
    rows = {std::min(rows.from, top), std::min(top + TILE_HEIGHT, height)};
  }
  PaintChanged();
  const bool hasHeld = !held_.empty();
  held_.clear();
  nextHeld_ = 0;
  for (std::size_t i = 0; isThrifty && !hasHeld && i < list.Size(); ++i) held_.push_back(list[i]);
  return rows;
}

// More threads are quicker, but make more work. The painter takes no more of them than it needs to be done in
// good time, judging by the frames before.
void Painter::PaintChanged() {
  if (changed_.empty()) return;
  using Seconds = std::chrono::duration<double>;
  constexpr double GOOD_TIME = 0.007, WEIGHT = 0.2;
  const auto count = static_cast<double>(changed_.size());
  const double wanted = std::ceil(count * tileSeconds_ / GOOD_TIME);
  const int hands = static_cast<int>(std::clamp<double>(wanted, 1, crew_.GetSize()));
  const auto start = std::chrono::steady_clock::now();
  crew_.Do(static_cast<int>(changed_.size()), hands,
           [&](int i) { PaintTile(changed_[static_cast<std::size_t>(i)]); });
  const double took = Seconds(std::chrono::steady_clock::now() - start).count();
  tileSeconds_ += WEIGHT * (took * hands / count - tileSeconds_);
}

void Painter::PaintTile(int index) {
  TileCanvas canvas(picture_, index % columns_ * TILE_WIDTH, index / columns_ * TILE_HEIGHT);
  Tile& tile = tiles_[static_cast<std::size_t>(index)];
  if (tile.isNew) canvas.Open(Tile::Shown{0, 0, 0, picture_.Width(), picture_.Height()});
  tile.isNew = false;
  // Items that the tile showed before, in the same order, need no painting. All others have come, gone or
  // changed.
  std::size_t next = 0;
  for (const DrawList::Item* item : tile.items) {
    const std::size_t same = FindSoon(tile.shown, next, &Tile::Shown::hash, item->hash);
    if (same == tile.shown.size()) {
      canvas.Open(*item);
    } else {
      for (; next < same; ++next) canvas.Open(tile.shown[next]);
      ++next;
    }
  }
  for (; next < tile.shown.size(); ++next) canvas.Open(tile.shown[next]);
  canvas.Clear();

  for (auto item = tile.items.rbegin(); item != tile.items.rend() && !canvas.IsFull(); ++item)
    canvas.Paint(**item);
  canvas.PaintGround(background_);
  tile.shown.clear();
  for (const DrawList::Item* item : tile.items)
    tile.shown.push_back({item->hash, item->left, item->top, item->right, item->bottom});
}

}  // namespace engine
