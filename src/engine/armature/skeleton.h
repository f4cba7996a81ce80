#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/types/geometry.h"

namespace engine {

// How a bone differs from the drawing at rest.
struct BoneState {
  float right = 0, up = 0;   // pixels of the drawing
  float turn = 0;            // radians, clockwise
  float wide = 1, tall = 1;  // factors
  float seen = 1;            // opacity
};

// Between two states, `part` of the way from the first to the second.
inline BoneState Mix(const BoneState& from, const BoneState& to, float part) {
  auto mix = [part](float a, float b) { return a + (b - a) * part; };
  return {mix(from.right, to.right), mix(from.up, to.up),     mix(from.turn, to.turn),
          mix(from.wide, to.wide),   mix(from.tall, to.tall), mix(from.seen, to.seen)};
}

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

// An animation is kept as a film: the state of every bone at each 1/60 s, so that showing it costs the same
// however many keys it was written with.
struct Animation {
  std::string name;
  float duration = 0;        // seconds
  int times = 1;             // 0 is endless
  float fade = 0;            // seconds for taking over from the animation before
  int look = 0;              // counted from 0
  std::uint64_t moving = 0;  // a bit for each bone that does not stand still
  float framesPerSecond = 0;
  std::vector<BoneState> bones;        // frame by frame, one for each bone
  std::vector<std::int16_t> elements;  // frame by frame, one for each part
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
  // The states of all bones at that time of the animation.
  void Pose(const Animation& animation, float time, std::span<BoneState> pose) const;
  // The element that each part shows then.
  std::span<const std::int16_t> ElementsAt(const Animation& animation, float time) const;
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
