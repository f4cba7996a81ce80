#include "engine/armature/skeleton.h"

#include <algorithm>

namespace engine {

const Animation* Skeleton::Find(std::string_view name) const {
  auto found = std::ranges::find(animations, name, &Animation::name);
  return found == animations.end() ? nullptr : &*found;
}

const Shape* Skeleton::FindShape(std::string_view name) const {
  auto found = std::ranges::find(shapes, name, &Shape::name);
  return found == shapes.end() ? nullptr : &*found;
}

const Film& Skeleton::FilmOf(const Animation& animation) const {
  if (!animation.film) animation.film = std::make_shared<Film>(*this, animation);
  return *animation.film;
}

}  // namespace engine
