#pragma once

#include "effects/spotlight.h"

namespace Tamber {

// A dark mask over everything but a few things in the light, for as long as it lives. A routine keeps it among
// its variables, so that no mask outlasts the show. The player need not wait for its end: the first touch puts out
// the light, and whatever lies in the dark answers that touch.
class DarkStage : public Tracked {
 public:
  DarkStage();
  ~DarkStage() override { End(); }

  void Add(Object* thing) {
    if (isOn) light.On(thing);
  }
  void LiftIn(float seconds);  // the dark goes softly, and has gone after that time
  void End();

 private:
  void PutOut();  // at a touch

  inline static Ref<DarkStage> goingOut;  // the latest one that was put out
  Spotlight light;
  bool isOn = true;
};

}  // namespace Tamber
