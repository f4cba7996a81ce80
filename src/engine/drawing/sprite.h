#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/drawing/scaled_pixels.h"
#include "engine/types/geometry.h"

namespace engine {

class PaintJob;

// Which drawing a picture shows, and how.
struct Look {
  std::string drawing{};  // a file below resources/drawings, or else below resources
  std::string part{};     // only the element of that id, cut to its ink
  std::string style{};    // style sheets that recolour it, separated by commas
  float scale = 1;
  Vec2 fit{};  // shrunk to fit into that size, if given
};

// A picture of the game. It is painted from its drawing when it is first shown, as sharp as the screen needs
// it. Sprites are never destroyed, so that a plain pointer will do.
class Sprite {
 public:
  const std::string& GetName() const { return name_; }  // the path that it was found by
  // In design pixels, of which 100 are one unit of the world.
  Vec2 GetSize() const { return {box_.width, box_.height}; }
  // 0 to 1 from the lower left corner: the middle, unless the drawing has an element with the id "pivot".
  Vec2 GetPivot() const { return pivot_; }
  // Where it lies in the whole drawing, in design pixels from the drawing's lower left corner.
  const Box& GetBox() const { return box_; }

  // The picture painted for that many pixels of the screen to a design pixel, or close to it.
  const Pixels& GetPixels(float scale) const;

 private:
  friend class Gallery;
  friend class PaintJob;
  Sprite() = default;
  std::unique_ptr<Pixels> Paint(float scale) const;

  std::string name_;
  Look look_;
  Box region_;  // of the drawing, y down and not scaled
  Box box_;
  Vec2 pivot_{0.5f, 0.5f};
  mutable ScaledPixels pixels_;
  mutable std::shared_ptr<PaintJob> coming_;  // while it is being prepared
};

// The picture at a resource path such as "texture/home/car/car/car_3_2", or null with one log line. Lines of
// resources/pictures.txt say which drawing shows it; without one it is the file of that path (.svg).
Sprite* FindSprite(std::string_view path);
// The same for a drawing that has no path of its own, such as a part of a figure.
Sprite* FindSprite(const Look& look);

// Paints pictures ahead of time, in the background, so that showing them first never halts a frame.
void PrepareSprites(const std::vector<Sprite*>& sprites);

// Keeps the memory of painted pictures within bounds by dropping those that have not been shown for long.
// Called once a frame.
void DropUnusedPictures();

// Shows a marked tile in place of missing pictures, for those who make them.
inline bool showMissingPictures = false;

}  // namespace engine
