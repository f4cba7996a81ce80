#pragma once

#include "effects/spotlight.h"

namespace Tamber {

// A dark mask over everything but a few things in the light, for as long as it lives. A routine keeps it among
// its variables, so that no mask outlasts the show.
class DarkStage {
 public:
  explicit DarkStage(bool transparentMask = false);
  ~DarkStage() { End(); }
  DarkStage(const DarkStage&) = delete;

  void Add(Object* thing) { light.On(thing); }
  void End();

 private:
  Spotlight light;
  bool isOn = true;
};

}  // namespace Tamber
