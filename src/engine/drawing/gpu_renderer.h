#pragma once

#include <vector>

#include "engine/drawing/atlas.h"
#include "engine/drawing/draw_list.h"

namespace engine {

// Shows draw lists with the graphics card, as the software renderer would paint them, in a few large batches of
// triangles.
class GpuRenderer {
 public:
  explicit GpuRenderer(SDL_Renderer* renderer) : renderer_(renderer), atlas_(renderer) {}

  // Puts the sorted list on a plain ground, so far from the left edge of the window, and beside it what lies at
  // its sides. It is seen once the renderer presents it. False when the card fails.
  bool Draw(const DrawList& list, const Color& ground, float left = 0, const DrawList& sides = {});

 private:
  struct Corner {
    Vec2 place;
    std::uint8_t red, green, blue, opacity;
    Vec2 texture;
  };
  bool FindRegions(const DrawList& list);
  bool AddList(const DrawList& list, std::size_t firstRegion, float left);
  void AddItem(const DrawList::Item& item, const Atlas::Region& region, float left);
  void AddPolygon(const std::vector<Corner>& polygon);
  bool Flush();

  SDL_Renderer* renderer_;
  Atlas atlas_;
  std::vector<const Atlas::Region*> regions_;  // of all items; null for plain colours
  // What is not yet handed over.
  SDL_Texture* texture_ = nullptr;
  std::vector<Corner> corners_;
  std::vector<int> triangles_;
};

}  // namespace engine
