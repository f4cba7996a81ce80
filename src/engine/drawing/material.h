#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/types/geometry.h"

namespace engine {

struct Brush;
class Sprite;

// An effect that is painted over a picture. There is one, a band of light that passes over it from left to
// right while "_PassTime" goes from 0 to 1.2 times "_Duration". Its values stand in the material's file, one
// a line: a name and a number.
class Material {
 public:
  // A copy of one's own of the material at a resource path, or null when there is none.
  static std::shared_ptr<Material> Load(std::string_view path);

  float GetFloat(std::string_view name) const;  // 0 when it has no such value
  void SetFloat(const std::string& name, float value) { values_[name] = value; }

  void DrawOver(const Brush& brush, const Sprite& sprite, const Affine& toWorld, const Box& box) const;

 private:
  std::map<std::string, float, std::less<>> values_;
};

}  // namespace engine
