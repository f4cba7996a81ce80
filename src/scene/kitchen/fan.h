#pragma once

#include "engine/objects/object.h"
#include "engine/particles/particles.h"
#include "engine/time/tween.h"
#include "framework/names.h"

namespace Tamber {

// The fan that turns while the kitchen is in a hurry.
class Fan : public Component {
 public:
  Ref<Object> fanLeafTs;  // the blades
  Ref<Particles> particleSystem;
  COMPONENT(Fan, Component, fanLeafTs, particleSystem)

  void SwitchFan(bool on);
  bool IsPlaying() const { return isPlaying; }

 private:
  void Turn(TweenHandle tween);

  TweenHandle curRunningTweener;
  bool isPlaying = false;
};

}  // namespace Tamber
