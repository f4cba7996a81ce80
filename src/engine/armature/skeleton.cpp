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

void Skeleton::Pose(const Animation& animation, float time, std::span<BoneState> pose) const {
  const std::size_t count = bones.size();
  const std::size_t last = animation.bones.size() / count - 1;
  const float place = std::clamp(time * animation.framesPerSecond, 0.0f, static_cast<float>(last));
  const std::size_t frame = std::min(static_cast<std::size_t>(place), last > 0 ? last - 1 : 0);
  const float part = place - static_cast<float>(frame);
  const BoneState* from = &animation.bones[frame * count];
  const BoneState* to = last > 0 ? from + count : from;
  for (std::size_t i = 0; i < count; ++i) pose[i] = Mix(from[i], to[i], part);
}

std::span<const std::int16_t> Skeleton::ElementsAt(const Animation& animation, float time) const {
  const std::size_t count = parts.size();
  const std::size_t last = animation.elements.size() / count - 1;
  const float place = std::clamp(time * animation.framesPerSecond, 0.0f, static_cast<float>(last));
  return std::span(animation.elements).subspan(static_cast<std::size_t>(place) * count, count);
}

}  // namespace engine
