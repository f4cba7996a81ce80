#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/armature/animation.h"
#include "engine/armature/film.h"
#include "engine/types/geometry.h"

namespace engine {

struct Bone {
  std::string name;
  int parent = -1;
  bool hasPoint = false;  // else it turns around the middle of the part of its name
  Vec2 point;             // in the drawing, y down
};

// The id of something drawn, and the bone that moves it (or the first of them).
struct Element {
  std::string name;
  int bone = 0;
};

// What is seen of a figure, moved by one bone.
struct Part {
  std::string name;
  int bone = 0;
  std::int16_t element = 0;  // shown at rest, -1 for none
};

// A build that a figure can have for good.
struct Shape {
  std::string name;
  std::vector<BoneState> bones;
};

// Bones, parts and animations that many figures share.
struct Skeleton {
  static constexpr std::size_t MOST_BONES = 64, MOST_PARTS = 64;

  std::vector<Bone> bones;  // parents before their children
  std::vector<Part> parts;  // from back to front
  std::vector<Element> elements;
  std::vector<Animation> animations;
  std::vector<Shape> shapes;
  int looks = 1;

  const Animation* Find(std::string_view name) const;
  const Shape* FindShape(std::string_view name) const;  // null when there is none
  // Its frames are made when it is first asked for, as most figures play few of their animations.
  const Film& FilmOf(const Animation& animation) const;
};

// A line "armature NAME DRAWING ..." of a skeleton's file.
struct ArmatureEntry {
  std::string name;
  std::string drawing, style;  // may hold "{look}"
  std::string shape;
  float scale = 1;
};

struct SkeletonFile {
  Skeleton skeleton;
  std::vector<ArmatureEntry> armatures;
  std::vector<std::string> errors;  // what is wrong with it, each with its line
};

// Understands the format that resources/armatures/README.md describes.
SkeletonFile ReadSkeleton(std::string_view text);

}  // namespace engine
