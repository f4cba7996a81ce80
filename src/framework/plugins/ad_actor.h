#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Quillon {

// Somebody who does the same thing over and over in the picture of a video. It runs on real time, as game
// time stands still meanwhile. Lengths are design pixels from where the template puts him, rates are per
// second.
class AdActor : public Component {
 public:
  struct Keyframe {
    float time = 0, x = 0, y = 0;
    FIELDS(Keyframe, time, x, y)
  };

  std::vector<Keyframe> path;  // where he is when; after the last one he begins again
  Vec2 seen;                   // the seconds of that round in which he shows himself; always, if not given
  float hop = 0, hops = 1.5f;
  float sway = 0, sways = 0.5f;  // degrees to either side
  float spin = 0;                // degrees
  Vec2 breath;                   // how much wider and higher he gets
  float breaths = 0.5f;
  COMPONENT(AdActor, Component, path, seen, hop, hops, sway, sways, spin, breath, breaths)

  void Act(float time);  // seconds since the video began

  void OnCreate() override;

 private:
  Vec2 FindPlace(float time) const;

  Vec3 home, scale;
};

}  // namespace Quillon
