#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/types/fields.h"
#include "engine/types/geometry.h"

namespace engine {

// Which drawing a picture shows, and how.
struct Look {
  std::string drawing;  // a path below resources/drawings, or any resource path, with its extension
  std::string part;     // only the element of that id, cut to its ink
  std::string style;    // style sheets that recolour it, separated by commas
  float scale = 1;
  Vec2 fit;  // shrunk to fit into that size, if given

  auto operator<=>(const Look&) const = default;
};

// A picture of the game. It is painted from its drawing when it is first shown, as sharp as the screen needs
// it. Sprites are never destroyed, so that a plain pointer will do.
class Sprite {
 public:
  virtual ~Sprite() = default;

  const std::string& GetName() const { return name_; }  // the path that it was found by
  // In design pixels, of which 100 are one unit of the world.
  Vec2 GetSize() const { return GetBox().width == 0 ? Vec2() : Vec2(GetBox().width, GetBox().height); }
  // 0 to 1 from the lower left corner: the middle, unless the drawing has an element with the id "pivot".
  virtual Vec2 GetPivot() const = 0;
  // Where it lies in the whole drawing, in design pixels from the drawing's lower left corner.
  virtual const Box& GetBox() const = 0;

 protected:
  explicit Sprite(std::string name) : name_(std::move(name)) {}

 private:
  std::string name_;
};

// The picture at a resource path such as "texture/home/car/car/car_3_2", or null with one log line. Lines of
// resources/pictures.txt say which drawing shows it; without one it is the file of that path (.svg).
Sprite* FindSprite(std::string_view path);
// The same for a drawing that has no path of its own, such as a part of a figure.
Sprite* FindSprite(const Look& look);

// Paints pictures ahead of time, in the background, so that showing them first never halts a frame.
void PrepareSprites(const std::vector<Sprite*>& sprites);

}  // namespace engine
