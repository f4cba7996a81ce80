#include "engine/drawing/draw_list.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <numeric>

#include "engine/drawing/pixels.h"

namespace engine {

namespace {

class Hash {
 public:
  Hash& operator<<(std::uint64_t value) {
    value_ = (value_ ^ value) * 0x9e3779b97f4a7c15;
    value_ ^= value_ >> 32;
    return *this;
  }
  Hash& operator<<(Vec2 v) {
    return *this << (std::uint64_t{std::bit_cast<std::uint32_t>(v.x)} << 32 |
                     std::bit_cast<std::uint32_t>(v.y));
  }
  std::uint64_t Get() const { return value_; }

 private:
  std::uint64_t value_ = 1;
};

// Rounds to sixteenths of a pixel, which nobody sees: a figure that breathes slowly is then not painted anew
// in every frame.
std::uint64_t Roughly(Vec2 place) {
  const auto sixteenths = [](float x) {
    return static_cast<std::uint32_t>(static_cast<std::int32_t>(x * 16 + 1e6f));
  };
  return std::uint64_t{sixteenths(place.x)} << 32 | sixteenths(place.y);
}

void AddHashes(const DrawCommand& command, DrawList::Item& item) {
  Hash hash;
  const Box& part = command.part;
  hash << (command.pixels ? command.pixels->GetNumber() : 0) << Vec2{part.x, part.y}
       << Vec2{part.width, part.height} << std::bit_cast<std::uint64_t>(item.tint)
       << (static_cast<std::uint64_t>(command.blend) | static_cast<std::uint64_t>(command.cut) << 8);
  if (command.cut != DrawCommand::WHOLE) {
    for (const HalfPlane& half : command.halves) hash << Vec2{half.a, half.b} << Vec2{half.c, 0};
  }
  item.look = hash.Get();
  hash << Roughly(command.place * Vec2{part.x, part.y})
       << Roughly(command.place * Vec2{part.x + part.width, part.y})
       << Roughly(command.place * Vec2{part.x, part.y + part.height})
       << (static_cast<std::uint64_t>(item.left) << 32 ^ static_cast<std::uint64_t>(item.right))
       << (static_cast<std::uint64_t>(item.top) << 32 ^ static_cast<std::uint64_t>(item.bottom));
  item.hash = hash.Get();
}

// Pictures that are shown much smaller than they are would flicker; their halves are taken instead.
void TakeSmallerPixels(DrawCommand& command) {
  constexpr float LARGEST_STEP = 1.7f;
  float area = std::abs(command.place.a * command.place.d - command.place.b * command.place.c);
  while (command.pixels && area * LARGEST_STEP * LARGEST_STEP < 1 && command.pixels->Width() > 1 &&
         area > 0) {
    command.pixels = &command.pixels->Half();
    command.place = command.place * Affine{2, 0, 0, 2, 0, 0};
    command.part = {command.part.x / 2, command.part.y / 2, command.part.width / 2, command.part.height / 2};
    area *= 4;
  }
}

// Moves a picture that is shown in its own size onto whole pixels, if it may or need hardly be moved.
void Settle(DrawCommand& command) {
  Affine& place = command.place;
  const auto isNear = [](float value, float wanted, float limit) { return std::abs(value - wanted) < limit; };
  const Box& part = command.part;
  if (!command.pixels || !isNear(place.a, 1, 1 / (part.x + part.width)) ||
      !isNear(place.d, 1, 1 / (part.y + part.height)) || !isNear(place.b, 0, 0.1f / part.width) ||
      !isNear(place.c, 0, 0.1f / part.height))
    return;
  const float limit = command.isStill ? 1 : 0.02f;
  const float x = NearestPixel(place.tx - command.drift.x) + command.drift.x,
              y = NearestPixel(place.ty - command.drift.y) + command.drift.y;
  if (isNear(place.tx, x, limit) && isNear(place.ty, y, limit)) place = {1, 0, 0, 1, x, y};
}

// Whether each pixel of the picture falls upon one of the screen.
bool IsCopy(const Affine& place) {
  return place == Affine{1, 0, 0, 1, std::round(place.tx), std::round(place.ty)};
}

std::array<std::uint16_t, 4> TintOf(const Color& color, Blend blend) {
  const auto part = [](float value) {
    return static_cast<std::uint16_t>(std::clamp(value, 0.0f, 1.0f) * 256 + 0.5f);
  };
  const float a = std::clamp(color.a, 0.0f, 1.0f);
  return {part(color.b * a), part(color.g * a), part(color.r * a),
          blend == Blend::NORMAL ? part(a) : std::uint16_t{0}};
}

// The outer edge of a picture fades over one pixel, half of it outside.
Box WithFadingEdge(Box part, const Pixels& pixels) {
  constexpr float OUTSIDE = 0.5f - DrawList::HALF_STEP;
  if (part.x <= 0) part.x -= OUTSIDE, part.width += OUTSIDE;
  if (part.y <= 0) part.y -= OUTSIDE, part.height += OUTSIDE;
  if (part.x + part.width >= static_cast<float>(pixels.Width())) part.width += OUTSIDE;
  if (part.y + part.height >= static_cast<float>(pixels.Height())) part.height += OUTSIDE;
  return part;
}

// Finds the pixels between those lines and in the clip. False when there are none.
bool FindPixels(float left, float right, float top, float bottom, const Box& clip, DrawList::Item& item) {
  if (!(left < clip.x + clip.width && right > clip.x && top < clip.y + clip.height && bottom > clip.y))
    return false;
  const auto pixel = [](float edge) { return static_cast<int>(PixelFrom(edge)); };
  item.left = pixel(std::max(left, clip.x));
  item.right = pixel(std::min(right, clip.x + clip.width));
  item.top = pixel(std::max(top, clip.y));
  item.bottom = pixel(std::min(bottom, clip.y + clip.height));
  return item.left < item.right && item.top < item.bottom;
}

// Finds the lines between which the pixels of each row lie: up to two on the left, and two on the right.
void FindSides(float left, float right, DrawList::Item& item) {
  constexpr float LEVEL = 0.01f;  // such a side is the top or the bottom, and ends no row
  const std::array<Vec2, 4>& corners = item.corners;
  item.lefts.fill({left, 0, 0});
  item.rights.fill({right, 0, 0});
  const Vec2 middle = (corners[0] + corners[2]) * 0.5f;
  std::size_t lefts = 0, rights = 0;
  for (std::size_t i = 0; i < 4; ++i) {
    const Vec2 from = corners[i], way = corners[(i + 1) % 4] - from;
    if (std::abs(way.y) < LEVEL) continue;
    const DrawList::Side side{from.x, from.y, way.x / way.y};
    if (side.At(middle.y) < middle.x) {
      item.lefts[lefts++ & 1] = side;
    } else {
      item.rights[rights++ & 1] = side;
    }
  }
}

// Finds where the picture lies on the screen. False when nothing of it is seen.
bool FindOutline(const DrawCommand& command, const Box& clip, DrawList::Item& item) {
  const bool fades = command.pixels && !item.isCopy && !command.pixels->HasSharpEdges();
  const Box part = fades ? WithFadingEdge(command.part, *command.pixels) : command.part;
  const std::array<Vec2, 4>& corners =
      item.corners = {command.place * Vec2{part.x, part.y}, command.place * Vec2{part.x + part.width, part.y},
                      command.place * Vec2{part.x + part.width, part.y + part.height},
                      command.place * Vec2{part.x, part.y + part.height}};
  const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
  const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
  if (!FindPixels(left, right, top, bottom, clip, item)) return false;
  FindSides(left, right, item);
  return true;
}

}  // namespace

void DrawList::Clear() {
  items_.clear();
  sorted_.clear();
}

void DrawList::Add(const DrawCommand& wanted, const PaintOrder& order, const Box& clip) {
  if (wanted.color.a <= 0 || items_.size() > SEQUENCE) return;
  DrawCommand command = wanted;
  TakeSmallerPixels(command);
  Item& item = items_.emplace_back();
  item.pixels = command.pixels;
  Settle(command);
  item.isCopy = command.pixels && IsCopy(command.place);
  if (!FindOutline(command, clip, item)) return items_.pop_back();
  item.toPixels = command.place.Inverse();
  item.tint = TintOf(command.color, command.blend);
  item.isTinted = item.tint != std::array<std::uint16_t, 4>{256, 256, 256, 256};
  item.blend = command.blend;
  item.cut = command.cut;
  item.halves = command.halves;
  AddHashes(command, item);

  constexpr int MIDDLE = 1 << 23;
  const auto height = static_cast<std::uint64_t>(std::clamp(order.order, -MIDDLE, MIDDLE - 1) + MIDDLE);
  sorted_.push_back(std::uint64_t{order.camera} << 56 | std::uint64_t{order.layer} << 48 | height << 24 |
                    (items_.size() - 1));
}

std::uint64_t DrawList::Hash() const {
  ::engine::Hash hash;
  for (std::size_t i = 0; i < Size(); ++i) hash << (*this)[i].hash;
  return hash.Get();
}

// Sorts digit by digit from the lowest, so that the time for one item doesn't grow with their number. The
// lowest digits are in order from the start, and most of the others are the same for all items.
void DrawList::Sort() {
  constexpr int BITS = 8, FIRST = 24, END = 64;
  for (int shift = FIRST; shift < END; shift += BITS) {
    std::array<std::size_t, 1 << BITS> places{};
    const auto digit = [shift](std::uint64_t key) { return key >> shift & ((1 << BITS) - 1); };
    for (const std::uint64_t key : sorted_) ++places[digit(key)];
    if (std::ranges::count(places, 0u) == std::ssize(places) - 1) continue;
    std::exclusive_scan(places.begin(), places.end(), places.begin(), std::size_t{0});
    sorting_.resize(sorted_.size());
    for (const std::uint64_t key : sorted_) sorting_[places[digit(key)]++] = key;
    sorted_.swap(sorting_);
  }
}

}  // namespace engine
