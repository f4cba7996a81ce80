#include "engine/drawing/gpu_renderer.h"

#include <SDL.h>

#include <algorithm>

#include "engine/drawing/pixels.h"

namespace engine {

namespace {

float Distance(const HalfPlane& half, Vec2 point) { return half.a * point.x + half.b * point.y + half.c; }

// The part of a convex polygon on one side of a line, corners in their order.
std::vector<Vec2> Clip(const std::vector<Vec2>& polygon, const HalfPlane& half) {
  std::vector<Vec2> inside;
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    const Vec2 from = polygon[i], to = polygon[(i + 1) % polygon.size()];
    const float a = Distance(half, from), b = Distance(half, to);
    if (a >= 0) inside.push_back(from);
    if (a * b < 0) inside.push_back(from + (to - from) * (a / (a - b)));
  }
  return inside;
}

HalfPlane Opposite(const HalfPlane& half) { return {-half.a, -half.b, -half.c}; }

// How much of the picture a cut leaves at that point: its edges are one pixel wide, like the software renderer's.
float ShareAt(const DrawList::Item& item, Vec2 point) {
  const auto share = [&](const HalfPlane& half) {
    return std::clamp(Distance(half, point) + 0.5f, 0.0f, 1.0f);
  };
  const float a = share(item.halves[0]), b = share(item.halves[1]);
  return item.cut == DrawCommand::BOTH ? std::min(a, b) : std::max(a, b);
}

// Splits a polygon into parts over each of which the share changes evenly, so that the shares at the corners
// tell all of it.
std::vector<std::vector<Vec2>> Split(const DrawList::Item& item, std::vector<Vec2> whole) {
  const auto& [a, b] = item.halves;
  const HalfPlane lines[] = {{a.a, a.b, a.c - 0.5f},
                             {a.a, a.b, a.c + 0.5f},
                             {b.a, b.b, b.c - 0.5f},
                             {b.a, b.b, b.c + 0.5f},
                             {a.a - b.a, a.b - b.b, a.c - b.c}};
  std::vector<std::vector<Vec2>> parts{std::move(whole)}, halves;
  for (const HalfPlane& line : lines) {
    halves.clear();
    for (const auto& part : parts) {
      for (const HalfPlane& side : {line, Opposite(line)}) {
        if (auto half = Clip(part, side); half.size() > 2) halves.push_back(std::move(half));
      }
    }
    parts.swap(halves);
  }
  return parts;
}

// Cards don't say to whom they give a pixel whose middle lies upon an edge. So each edge keeps away from the
// middles, on the side where the software renderer takes it to lie.
constexpr float TO_MIDDLE = 0.46f;  // and not upon it when a card rounds to sixteenths of a pixel
float BesideMiddle(float edge) {
  const float pixel = PixelFrom(edge);
  return std::clamp(edge, pixel - TO_MIDDLE, pixel + TO_MIDDLE);
}

// Keeps a place on the picture or its border, because SDL refuses whatever lies outside of the texture. In a
// picture that is nearly seen from its edge, even a small step leads there.
Vec2 Inside(Vec2 at, const Pixels& picture) {
  return {std::clamp(at.x, -1.0f, static_cast<float>(picture.Width()) + 1),
          std::clamp(at.y, -1.0f, static_cast<float>(picture.Height()) + 1)};
}

// The outline of what may be seen of the item. A side beyond which no pixel's middle lies need not be cut
// off.
std::vector<Vec2> Outline(const DrawList::Item& item) {
  std::vector<Vec2> polygon(item.corners.begin(), item.corners.end());
  const auto left = static_cast<float>(item.left), right = static_cast<float>(item.right);
  const auto top = static_cast<float>(item.top), bottom = static_cast<float>(item.bottom);
  for (const HalfPlane& side : {HalfPlane{1, 0, -left}, {-1, 0, right}, {0, 1, -top}, {0, -1, bottom}}) {
    const bool isInside =
        std::ranges::all_of(polygon, [&](Vec2 corner) { return Distance(side, corner) > -TO_MIDDLE; });
    if (!isInside) polygon = Clip(polygon, side);
  }
  return polygon;
}

}  // namespace

void GpuRenderer::AddPolygon(const std::vector<Corner>& polygon) {
  const int first = static_cast<int>(corners_.size());
  corners_.insert(corners_.end(), polygon.begin(), polygon.end());
  for (int i = 2; i < static_cast<int>(polygon.size()); ++i) {
    triangles_.insert(triangles_.end(), {first, first + i - 1, first + i});
  }
}

void GpuRenderer::AddItem(const DrawList::Item& item, const Atlas::Region& region, float left) {
  std::vector<Corner> polygon;
  const auto add = [&](const std::vector<Vec2>& outline) {
    polygon.clear();
    for (const Vec2 point : outline) {
      const float share = item.cut == DrawCommand::WHOLE ? 1 : ShareAt(item, point);
      const auto part = [&](std::size_t i) {
        return static_cast<std::uint8_t>(static_cast<float>(item.tint[i]) * share * (255.0f / 256) + 0.5f);
      };
      const Vec2 place{BesideMiddle(point.x), BesideMiddle(point.y)};
      const Vec2 at =
          item.pixels ? Inside(item.toPixels * place, *item.pixels) + region.origin : region.origin;
      polygon.push_back({{place.x + left, place.y},
                         part(2),
                         part(1),
                         part(0),
                         part(3),
                         {at.x * region.unit.x, at.y * region.unit.y}});
    }
    AddPolygon(polygon);
  };
  if (item.cut == DrawCommand::WHOLE) return add(Outline(item));
  for (const auto& part : Split(item, Outline(item))) add(part);
}

bool GpuRenderer::Flush() {
  if (triangles_.empty()) return true;
  constexpr int STEP = sizeof(Corner);
  const Corner& first = corners_.front();
  const int result = SDL_RenderGeometryRaw(
      renderer_, texture_, &first.place.x, STEP, reinterpret_cast<const SDL_Color*>(&first.red), STEP,
      &first.texture.x, STEP, static_cast<int>(corners_.size()), triangles_.data(),
      static_cast<int>(triangles_.size()), sizeof(int));
  corners_.clear();
  triangles_.clear();
  return result == 0;
}

bool GpuRenderer::FindRegions(const DrawList& list) {
  for (std::size_t i = 0; i < list.Size(); ++i) {
    const DrawList::Item& item = list[i];
    const auto kind = item.blend == Blend::LIGHT ? Atlas::LIGHT : Atlas::PICTURE;
    regions_.push_back(item.pixels ? atlas_.Find(*item.pixels, kind) : nullptr);
    if (item.pixels && !regions_.back()) return false;
  }
  return true;
}

bool GpuRenderer::AddList(const DrawList& list, std::size_t firstRegion, float left) {
  for (std::size_t i = 0; i < list.Size(); ++i) {
    const Atlas::Region* found = regions_[firstRegion + i];
    const Atlas::Region* region = found ? found : atlas_.FindWhite(texture_);
    if (!region) return false;
    if (region->texture != texture_) {
      if (!Flush()) return false;
      texture_ = region->texture;
    }
    AddItem(list[i], *region, left);
  }
  return true;
}

bool GpuRenderer::Draw(const DrawList& list, const Color& ground, float left, const DrawList& sides) {
  atlas_.BeginFrame();
  // All pictures are looked up first, because copying one to the card makes the card finish what it has got
  // so far.
  regions_.clear();
  if (!FindRegions(sides) || !FindRegions(list)) return false;
  const auto part = [](float value) { return static_cast<Uint8>(value * 255 + 0.5f); };
  if (SDL_SetRenderDrawColor(renderer_, part(ground.r), part(ground.g), part(ground.b), SDL_ALPHA_OPAQUE) !=
          0 ||
      SDL_RenderClear(renderer_) != 0)
    return false;
  const bool isDone = AddList(sides, 0, 0) && AddList(list, sides.Size(), left) && Flush();
  texture_ = nullptr;
  return isDone;
}

}  // namespace engine
