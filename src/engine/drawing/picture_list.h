#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/drawing/sprite.h"

namespace engine {

// The asset manifest, resources/pictures.txt, whose lines say what drawing is shown for the picture of a path:
//
//   # picture path                            drawing                 options
//   texture/home/car/car/car_{id}_{version}   cars/car_{id}.svg       style=cars/version_{version}.css
//   texture/window/racing/road_sign_{n}       racing/road_sign.svg    part=sign_{n}
//
// A name in braces stands for letters and digits; the first line that fits holds. Options are part=ID,
// style=FILE,FILE, scale=NUMBER and size=WIDTHxHEIGHT, into which the picture is shrunk.
class PictureList {
 public:
  explicit PictureList(std::string_view text);
  std::optional<Look> Find(std::string_view path) const;

 private:
  struct Line {
    std::string path;
    Look look;
  };
  std::vector<Line> lines_;
};

}  // namespace engine
