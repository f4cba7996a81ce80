#pragma once

#include <cstdint>

#include "data/records/scene_drag_data.h"
#include "engine/objects/component.h"
#include "engine/time/tween.h"

namespace Tamber {

// One of the two ways in which the cameras' rig moves: up and down, or sideways. It follows the finger, is
// thrown by a flick and travels to a place.
class CameraAxis {
 public:
  // What differs between the two. Lengths are in world units.
  struct Way {
    float Vec3::*ofRig;
    float Vec2::*ofFinger;
    Vec2 range;
    float secondsPerUnit;
    Vec2 secondsRange;  // the shortest and the longest travel
    float (*throwDrag)(std::int64_t ms, float length);
  };

  CameraAxis(Component& theRig, const Way& theWay) : rig(theRig), way(theWay) {}

  float GetPlace() const;
  void SetPlace(float place);

  void StartDrag();
  void Drag(Vec2 pixels);
  float EndDrag();  // where a rig that was let go now would come to a stop

  // Ends an earlier travel. Time 0 jumps in the next frame; a negative one takes as long as the way is far.
  TweenHandle Travel(float target, float time);
  bool IsTravelling() const { return travel && !travel->IsOver(); }
  void Stop();

 private:
  Component& rig;
  const Way way;
  SceneDragData drag;
  TweenHandle travel;
};

}  // namespace Tamber
