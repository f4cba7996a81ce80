/*
 * Turns requests for pictures, parts of them, pies, bands and plain boxes into draw commands in
 * pixels of the screen. Most requests first drop what can't be seen, then choose pixels of a
 * fitting scale in Take, and leave it to Add to work out the place and to mix in the brush's tint,
 * blend and order. DrawSliced does the last step itself, as its slices have to be fitted to each
 * other. The brush's clip and order go into the list with each command, so a change to them holds
 * only for what is drawn later.
 */
#include "engine/drawing/brush.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/drawing/left_out.h"
#include "engine/drawing/pixels.h"
#include "engine/drawing/sorting_layers.h"
#include "engine/drawing/sprite.h"

namespace engine {

namespace {

// The upright box around a box that may be turned.
Box Around(const Affine& place, const Box& box) {
  const Vec2 middle = place * box.Center();
  // Both sides of a turned box add to its width: a square of 10, turned by 45 degrees, gets 7.07 +
  // 7.07 = 14.14.
  const float width = std::abs(place.a * box.width) + std::abs(place.c * box.height);
  const float height = std::abs(place.b * box.width) + std::abs(place.d * box.height);
  return {middle.x - width / 2, middle.y - height / 2, width, height};
}

bool Overlap(const Box& a, const Box& b) {
  return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

// Gives a, b and c such that a * x + b * y + c is the distance from the line in pixels, positive
// on the side of `inside`. For a line from (3, 0) to (3, 10) and (5, 0) inside, that is 1, 0 and
// -3, and 2 at the inner point. Two equal points make no line, and dividing by their distance
// would fail.
HalfPlane HalfWith(Vec2 inside, Vec2 from, Vec2 to) {
  Vec2 across{from.y - to.y, to.x - from.x};
  const float length = across.Length();
  if (length == 0) return {};
  const Vec2 way = inside - from;
  across = across * ((across.x * way.x + across.y * way.y < 0 ? -1 : 1) / length);
  return {across.x, across.y, -across.x * from.x - across.y * from.y};
}

// How many pixels of the screen a design pixel takes. When a part of the picture is stretched in one
// direction only, the other direction decides.
float ScaleToPaint(const Affine& place, const Box& box, const Box& part, Vec2 size) {
  const float x = std::hypot(place.a, place.b) * box.width / (part.width * size.x);
  const float y = std::hypot(place.c, place.d) * box.height / (part.height * size.y);
  const auto [less, more] = std::minmax({std::abs(x), std::abs(y)});
  // The usual scale, kept between the two: for 1 and 3, a usual scale of 2 stays 2, and one of 0.5
  // becomes 1.
  return std::min(more, std::max(less, ScaledPixels::usualScale));
}

}  // namespace

bool Brush::Sees(const Affine& toWorld, const Box& box) const {
  // The clip's size is tested apart because Overlap also accepts an empty box that lies inside the
  // other.
  return clip.width > 0 && clip.height > 0 && Overlap(Around(toScreen * toWorld, box), clip);
}

float Brush::ScaleOf(const Affine& toWorld) const {
  const Affine place = toScreen * toWorld;
  // The root of the area's growth, which turning and mirroring don't change: stretched by 2 and by
  // 8, it is 4.
  return std::sqrt(std::abs(place.a * place.d - place.b * place.c));
}

// Has a side effect: a picture that is left out sets a flag, which makes the brushes of the next
// frame hasty too. Callers therefore ask this last, after Sees, so that pictures out of sight
// don't count.
bool Brush::CanShow(const Sprite& sprite) const {
  if (!isHasty || sprite.IsReady()) return true;
  isPictureLeftOut = true;
  return false;
}

void Brush::Add(DrawCommand command, const Affine& place, const Box& box, const Color& color) const {
  // This way leads from the picture's pixels, which count rows downwards, to the box.
  const Box& part = command.part;
  const float x = box.width / part.width, y = box.height / part.height;
  // The part's upper left pixel comes to the box's upper left corner. For a part of 200 by 100
  // pixels from (0, 0) and a box of 2 by 1 at the origin, x and y are 0.01, pixel (0, 0) goes to
  // (0, 1) and (200, 100) to (2, 0).
  command.place = place * Affine{x, 0, 0, -y, box.x - part.x * x, box.y + box.height + part.y * y};
  command.color = color * tint;
  // A blend that the command chose itself, as in DrawBand, wins over the brush's.
  if (command.blend == Blend::NORMAL) command.blend = blend;
  command.isStill = isStill;
  command.drift = drift;
  list->Add(command, order, clip);
}

DrawCommand Brush::Take(const Sprite& sprite, const Affine& toWorld, const Box& box, const Box& part) const {
  const Pixels& pixels = sprite.GetPixels(ScaleToPaint(toScreen * toWorld, box, part, sprite.GetSize()));
  const auto width = static_cast<float>(pixels.Width()), height = static_cast<float>(pixels.Height());
  DrawCommand command;
  command.pixels = &pixels;
  // Turns a part counted from below into rows counted from above: the lowest quarter of 100 rows
  // begins at (1 - 0 - 0.25) * 100 = 75.
  command.part = {part.x * width, (1 - part.y - part.height) * height, part.width * width,
                  part.height * height};
  return command;
}

void Brush::Draw(const Sprite& sprite, const Affine& toWorld, const Color& color) const {
  const float largest = sprite.GetLargestSide() * 0.01f;
  if (!Sees(toWorld, {-largest / 2, -largest / 2, largest, largest}) || !CanShow(sprite)) return;
  const Vec2 size = sprite.GetSize() * 0.01f;
  Draw(sprite, toWorld, {-size.x / 2, -size.y / 2, size.x, size.y}, color);
}

void Brush::Draw(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color,
                 const Box& part) const {
  // An empty part has to stop here, as the scale and the place are found by dividing by its sides.
  if (color.a * tint.a <= 0 || part.width <= 0 || part.height <= 0 || !Sees(toWorld, box) || !CanShow(sprite))
    return;
  Add(Take(sprite, toWorld, box, part), toScreen * toWorld, box, color);
}

namespace {

// One direction of a sliced picture: where it is cut, and where the cuts come to lie on the screen, both in
// pixels.
struct Slices {
  // Slice i takes length[i] pixels of the picture from from[i] on, and fills the screen from to[i]
  // to to[i + 1].
  std::array<float, 3> from, length;
  std::array<float, 4> to;

  Slices(int pixels, float size, float before, float after, float screen) {
    constexpr float MOST_PRESSED = 2;
    const auto whole = static_cast<float>(pixels);
    before = std::round(before * whole / size);
    after = std::round(after * whole / size);
    after = std::max(0.0f, std::min(after, whole - before - 1));  // where borders meet, a pixel is stretched
    // Borders take one pixel of the screen for each of their own, unless they lack room: two of 20
    // on a length of 30 shrink by 0.75 and meet at 15.
    const float squeeze = std::min(1.0f, screen / std::max(1.0f, before + after));
    to = {0, before * squeeze, screen - after * squeeze, screen};
    // A middle that has little room shows a part of itself: pressed together it would be drawn from smaller and
    // coarser pixels, and stand out from its neighbours.
    const float middle = whole - before - after;
    // At most two pixels of the picture go to one of the screen: a middle of 100 with room for 10
    // shows its central 20.
    const float shown = std::min(middle, std::max(1.0f, MOST_PRESSED * (to[2] - to[1])));
    from = {0, before + (middle - shown) / 2, whole - after};
    length = {before, shown, after};
  }
  // Cuts are moved between two pixels: a pixel that is cut through would be left to neither side.
  void CutBetweenPixels(float start, float step) {
    // Only the inner cuts move, the ends stay with the box. With a start of 10.3 and a step of 1,
    // a cut at 5.4 lies at 15.7 and moves to 16, so it becomes 5.7.
    for (std::size_t i : {1, 2}) to[i] = (std::round(start + to[i] * step) - start) / step;
  }
};

}  // namespace

void Brush::DrawSliced(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color,
                       const Box& border) const {
  if (color.a * tint.a <= 0 || !Sees(toWorld, box) || !CanShow(sprite)) return;
  const Affine place = toScreen * toWorld;
  const Vec2 unit{std::hypot(place.a, place.b), std::hypot(place.c, place.d)}, size = sprite.GetSize();
  if (unit.x <= 0 || unit.y <= 0) return;
  const Pixels& pixels = sprite.GetPixels(std::sqrt(unit.x * unit.y));

  // From pixels of the screen, counted from the box's upper left corner, to where they really are.
  Affine corner = place * Affine{1 / unit.x, 0, 0, -1 / unit.y, box.x, box.y + box.height};
  float width = box.width * unit.x, height = box.height * unit.y;
  if (isStill && place.b == 0 && place.c == 0) {  // all slices on whole pixels, or they would not meet
    // Both edges are rounded, not the width: from 10.4 to 30.7 becomes 10 to 31, so boxes that
    // share an edge still meet. The drift is taken off before rounding and put back after it, to
    // keep step with a moving camera.
    const float left = NearestPixel(corner.tx - drift.x), top = NearestPixel(corner.ty - drift.y);
    width = NearestPixel(corner.tx - drift.x + width) - left;
    height = NearestPixel(corner.ty - drift.y + height) - top;
    corner = {corner.a, 0, 0, corner.d, left + drift.x, top + drift.y};
  }
  Slices columns(pixels.Width(), size.x, border.x, border.width, width);
  // Rows count downwards, so the upper border, kept in `height`, comes first.
  Slices rows(pixels.Height(), size.y, border.height, border.y, height);
  if (place.b == 0 && place.c == 0) {
    columns.CutBetweenPixels(corner.tx, corner.a);
    rows.CutBetweenPixels(corner.ty, corner.d);
  }
  // Unlike Add, this leaves out isStill and drift, since the slices were put onto pixels together
  // above.
  DrawCommand command;
  command.pixels = &pixels;
  command.color = color * tint;
  command.blend = blend;
  for (std::size_t y = 0; y < 3; ++y) {
    for (std::size_t x = 0; x < 3; ++x) {
      command.part = {columns.from[x], rows.from[y], columns.length[x], rows.length[y]};
      // A border of 0 makes an empty slice, by which the next lines would divide.
      if (command.part.width <= 0 || command.part.height <= 0) continue;
      const float wide = (columns.to[x + 1] - columns.to[x]) / command.part.width;
      const float tall = (rows.to[y + 1] - rows.to[y]) / command.part.height;
      command.place =
          corner *
          Affine{wide, 0, 0, tall, columns.to[x] - command.part.x * wide, rows.to[y] - command.part.y * tall};
      list->Add(command, order, clip);
    }
  }
}

void Brush::DrawPie(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color,
                    float share, bool isClockwise) const {
  if (share <= 0 || !Sees(toWorld, box) || !CanShow(sprite)) return;
  const Affine place = toScreen * toWorld;
  DrawCommand command = Take(sprite, toWorld, box, {0, 0, 1, 1});
  if (share < 1) {
    const auto hand = [&](float at) {
      const float turn = at * 2 * std::numbers::pi_v<float>;
      // The hand is stretched with the box, so an eighth of a turn points to a corner even if the
      // box isn't square.
      const Vec2 middle = box.Center(), way{std::sin(turn) * box.width, std::cos(turn) * box.height};
      return place * Vec2{middle.x + (isClockwise ? way.x : -way.x), middle.y + way.y};
    };
    const Vec2 middle = place * box.Center();
    // One half lies past the top line, the other before the hand. Up to a half turn the pie is
    // what they share: for 0.25, the right and the upper half give a quarter. Beyond that it is
    // what either covers: for 0.75, the right or the lower half.
    command.cut = share <= 0.5f ? DrawCommand::BOTH : DrawCommand::EITHER;
    command.halves = {HalfWith(hand(0.25f), middle, hand(0)),
                      HalfWith(hand(share - 0.25f), middle, hand(share))};
  }
  Add(command, place, box, color);
}

void Brush::DrawBand(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color,
                     float from, float to) const {
  if (from >= to || !Sees(toWorld, box) || !CanShow(sprite)) return;
  const Affine place = toScreen * toWorld;
  const auto point = [&](float x, float y) {
    // The middle row stays in place: in a box 2 high, the top shifts by 0.5 * 0.35 * 2 = 0.35 to
    // the right and the bottom as much to the left.
    return place * Vec2{box.x + x * box.width + (y - 0.5f) * BAND_LEAN * box.height, box.y + y * box.height};
  };
  DrawCommand command = Take(sprite, toWorld, box, {0, 0, 1, 1});
  command.blend = Blend::LIGHT;
  command.cut = DrawCommand::BOTH;
  const Vec2 inside = point((from + to) / 2, 0.5f);
  command.halves = {HalfWith(inside, point(from, 0), point(from, 1)),
                    HalfWith(inside, point(to, 0), point(to, 1))};
  Add(command, place, box, color);
}

void Brush::Fill(const Affine& toWorld, const Box& box, const Color& color) const {
  if (box.width <= 0 || box.height <= 0) return;
  DrawCommand command;
  // Without a picture, a part of 1 by 1 lets Add stretch a unit square over the box.
  command.part = {0, 0, 1, 1};
  Add(command, toScreen * toWorld, box, color);
}

void Brush::Draw(const Pixels& pixels, const Affine& toWorld, const Box& box, const Color& color) const {
  DrawCommand command;
  command.pixels = &pixels;
  command.part = {0, 0, static_cast<float>(pixels.Width()), static_cast<float>(pixels.Height())};
  Add(command, toScreen * toWorld, box, color);
}

void Brush::OrderBy(std::string_view sortingLayer, int sortingOrder) {
  if (sortingLayer.empty()) return;
  // The layer outweighs the order, which DrawList keeps in lower bits of its sorting key.
  order.layer = FindSortingLayer(sortingLayer);
  order.order = sortingOrder;
}

void Brush::ClipTo(const Affine& toWorld, const Box& box) {
  const Box wanted = Around(toScreen * toWorld, box);
  const float left = std::max(clip.x, wanted.x), bottom = std::max(clip.y, wanted.y);
  // The clip can only shrink. Boxes that don't meet would give a negative side, so it stops at 0,
  // and Sees then refuses everything.
  clip = {left, bottom, std::max(0.0f, std::min(clip.x + clip.width, wanted.x + wanted.width) - left),
          std::max(0.0f, std::min(clip.y + clip.height, wanted.y + wanted.height) - bottom)};
}

}  // namespace engine
