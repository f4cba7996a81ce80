#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/armature/animation.h"

namespace engine {

struct Skeleton;

// How a bone differs from the drawing at rest.
struct BoneState {
  float right = 0, up = 0;   // pixels of the drawing
  float turn = 0;            // radians, clockwise
  float wide = 1, tall = 1;  // factors
  float seen = 1;            // opacity

  void Apply(Change change, float value);
  bool operator==(const BoneState&) const = default;
};

// Between two states, `part` of the way from the first to the second. What looks the other way afterwards turns
// round at once, as halfway it would be thinner than paper.
BoneState Mix(const BoneState& from, const BoneState& to, float part);

// The frames of an animation: the state of every bone at each 1/60 s, so that showing it costs the same however
// many keys it was written with.
class Film {
 public:
  Film(const Skeleton& skeleton, const Animation& animation);

  // The states of all bones at that time of the animation.
  void Pose(float time, std::span<BoneState> pose) const;
  // The element that each part shows then.
  std::span<const std::int16_t> ElementsAt(float time) const;
  // Whether the bone, or what it hangs on, moves in the round of that time.
  bool IsMoving(int bone, float time) const;

 private:
  void Shoot(const Track& track, const Animation& animation);
  std::uint64_t FindMoving(const Skeleton& skeleton, std::size_t firstFrame, std::size_t lastFrame) const;

  std::size_t boneCount_, partCount_;
  std::size_t last_;  // frame
  float framesPerSecond_, roundLength_;
  std::vector<BoneState> bones_;        // frame by frame, one for each bone
  std::vector<std::int16_t> elements_;  // frame by frame, one for each part
  std::vector<std::uint64_t> moving_;   // round by round, a bit for each bone that does not stand still
};

}  // namespace engine
