#pragma once

#include <memory>
#include <vector>

#include "engine/drawing/crew.h"
#include "engine/drawing/draw_list.h"
#include "engine/drawing/pixels.h"

namespace engine {

// Paints draw lists on the processor, with all its cores, tile by tile and from the top to the bottom: what
// is hidden costs next to nothing, and tiles that would look as they did are left alone.
class Painter {
 public:
  explicit Painter(int threads = 0);  // 0: as many as there are cores, up to 8

  // Paints the sorted list over a plain colour, and answers which rows have changed: from the first up to the
  // second.
  struct Rows {
    int from = 0, to = 0;
    bool IsEmpty() const { return from >= to; }
  };
  Rows Paint(const DrawList& list, int width, int height, const Color& background);

  const Pixels& GetPicture() const { return picture_; }

 private:
  struct Tile {
    std::vector<const DrawList::Item*> items;  // from the bottom to the top
    std::uint64_t hash = 0, shownHash = 0;     // of all items
  };
  void Resize(int width, int height);
  void ShareOut(const DrawList& list);
  void PaintChanged(std::uint32_t background);
  void PaintTile(int index, std::uint32_t background);

  Crew crew_;
  Pixels picture_{1, 1};
  int columns_ = 0;
  std::vector<Tile> tiles_;
  std::vector<int> changed_;
  double tileSeconds_ = 1e-4;  // that a thread has lately taken to paint one
};

}  // namespace engine
