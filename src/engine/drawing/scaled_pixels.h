#pragma once

#include <memory>
#include <vector>

#include "engine/drawing/pixels.h"

namespace engine {

// A cache of one picture, painted for the scales at which it is shown. While its size changes the nearest version is
// stretched; as soon as it rests it gets a version of its own, which is sharp and quick to draw.
class ScaledPixels {
 public:
  // The version to show at that scale (pixels of the screen to one of the picture). Null when it is time to
  // paint one: call Add with pixels for the scale that `scale` then holds.
  const Pixels* Find(float& scale);
  // The version to stretch while another one is being painted, or null.
  const Pixels* FindNearest(float scale);
  const Pixels& Add(float scale, std::unique_ptr<Pixels> pixels);
  // Keeps the version that was used last, as if it were shown now. False when there is none.
  bool KeepLatest();

  void Clear() { versions_.clear(); }
  bool IsEmpty() const;  // nothing is painted yet
  // Calls use(the frame that showed it last, its bytes) for each version.
  template <class Use>
  void EachVersion(Use&& use) const {
    for (const Version& version : versions_) {
      if (version.pixels) use(version.latestUse, version.pixels->Bytes());
    }
  }
  // Moves the versions that were shown last in that frame to the waste.
  void Evict(long latestUse, std::vector<std::unique_ptr<Pixels>>& waste);

  inline static long frame = 0;        // counts the frames that were painted
  inline static float usualScale = 1;  // of a picture that is neither enlarged nor reduced

 private:
  struct Version {
    float scale;
    long latestUse;
    std::unique_ptr<Pixels> pixels;  // null while it has only been asked for
  };
  std::vector<Version> versions_;
};

}  // namespace engine
