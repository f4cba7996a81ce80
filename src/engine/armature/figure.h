#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/armature/skeleton.h"

namespace engine {

class Sprite;
struct ArmatureSet;

// What an armature's name stands for: a skeleton, and the pictures that it moves. Lengths are design pixels
// from the first bone's point, y up.
struct Figure {
  struct Picture {
    const Sprite* sprite = nullptr;  // null when the drawing lacks it
    Box box;
  };
  // Where a bone stands at rest, and how its pictures are stretched around that point.
  struct Joint {
    Vec2 point;
    Affine build;
    float stretch = 1;
  };

  std::string name;
  const ArmatureSet* set = nullptr;
  std::vector<Joint> joints;
  std::vector<Picture> pictures;  // look by look, one for each element of the skeleton
  float reach = 0;                // no picture lies farther away at rest
  float scale = 1;                // design pixels for one of the drawing

  const Skeleton& GetSkeleton() const;
  const Picture& GetPicture(int look, int element) const {
    return pictures[static_cast<std::size_t>(look) * GetSkeleton().elements.size() +
                    static_cast<std::size_t>(element)];
  }
};

// The place of a bone's pictures in a pose, and their opacity.
struct BonePlace {
  Affine pictures;
  float seen = 1;
};
void PlaceBones(const Figure& figure, std::span<const BoneState> pose, std::span<BonePlace> places);

// A file of resources/armatures: one skeleton with all the figures that it moves.
struct ArmatureSet {
  std::string path;
  SkeletonFile file;
  std::vector<std::unique_ptr<Figure>> figures;  // one for each armature, null until it is asked for
};

// Makes the armatures of a set known. The second time it only gives the same set back; null, with a log line,
// when there is none.
const ArmatureSet* LoadArmatures(std::string_view path);

// An armature of the loaded sets, or of one set; null when there is none.
const Figure* FindFigure(std::string_view name, std::string_view setPath = {});

}  // namespace engine
