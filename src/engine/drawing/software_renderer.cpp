#include "engine/drawing/software_renderer.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>

#include "engine/drawing/pixel_row.h"

namespace engine {

namespace {

constexpr int TILE_WIDTH = 128, TILE_HEIGHT = 32;  // fits into the fastest cache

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
    for (int y = top_; y < bottom_; ++y) {
      const Row& row = rows_[static_cast<std::size_t>(y - top_)];
      if (row.from < row.to) PaintRow(picture_.At(row.from, y), row.to - row.from, color);
    }
  }

 private:
  struct Row {
    int from, to;
  };
  static int FirstPixel(float x, int limit) {
    return x <= static_cast<float>(limit) ? limit : static_cast<int>(std::min(x, 1e6f) + TO_NEXT_PIXEL);
  }
  static int EndPixel(float x, int limit) {
    return x >= static_cast<float>(limit) ? limit : static_cast<int>(std::max(x, 0.0f) + TO_NEXT_PIXEL);
  }
  void Narrow(Row& row, int y) {
    const std::uint32_t* pixels = picture_.At(0, y);
    const auto areOpaque = [](const std::uint32_t* four) {
      return (four[0] & four[1] & four[2] & four[3]) >= OPAQUE;
    };
    while (row.to - row.from >= 4 && areOpaque(pixels + row.from)) row.from += 4;
    while (row.from < row.to && pixels[row.from] >= OPAQUE) ++row.from;
    while (row.to - row.from >= 4 && areOpaque(pixels + row.to - 4)) row.to -= 4;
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

SoftwareRenderer::SoftwareRenderer(int threads)
    : threadPool_(threads > 0 ? threads
                              : std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, 8)) {}

void SoftwareRenderer::Begin(int width, int height, std::uint32_t background) {
  if (width == picture_.Width() && height == picture_.Height() && background == background_) return;
  background_ = background;
  picture_ = Pixels(width, height);
  columns_ = (width + TILE_WIDTH - 1) / TILE_WIDTH;
  tiles_.clear();
  tiles_.resize(static_cast<std::size_t>(columns_ * ((height + TILE_HEIGHT - 1) / TILE_HEIGHT)));
}

void SoftwareRenderer::ShareOut(const DrawList& list) {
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
const DrawList::Item& SoftwareRenderer::Hold(const DrawList::Item& item) {
  const std::size_t same = FindSoon(held_, nextHeld_, &DrawList::Item::look, item.look);
  if (same == held_.size()) return item;
  nextHeld_ = same + 1;
  return IsNearly(item, held_[same]) ? held_[same] : item;
}

SoftwareRenderer::Rows SoftwareRenderer::Paint(const DrawList& list, int width, int height,
                                               const Color& background) {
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

// More threads are quicker, but make more work. The software renderer takes no more of them than it needs to be done in
// good time, judging by the frames before.
void SoftwareRenderer::PaintChanged() {
  if (changed_.empty()) return;
  constexpr double GOOD_TIME = 0.007, WEIGHT = 0.2;
  const auto count = static_cast<double>(changed_.size());
  const double wanted = std::ceil(count * tileSeconds_ / GOOD_TIME);
  const int hands = static_cast<int>(std::clamp<double>(wanted, 1, threadPool_.GetSize()));
  const auto start = std::chrono::steady_clock::now();
  threadPool_.ParallelFor(static_cast<int>(changed_.size()), hands,
                          [&](int i) { PaintTile(changed_[static_cast<std::size_t>(i)]); });
  const double took = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
  tileSeconds_ += WEIGHT * (took * hands / count - tileSeconds_);
}

void SoftwareRenderer::PaintTile(int index) {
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
