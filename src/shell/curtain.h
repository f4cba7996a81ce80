#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// The backdrop that dims the game behind a window, a lesson or a hint while that comes, and lights it again while a
// window goes. One that comes as another goes takes over its darkness, so that no light flickers between them. It
// stands beside the image or the canvas group that is dark.
class Curtain : public Component {
 public:
  float liftSeconds = 0.2f;
  COMPONENT(Curtain, Component, liftSeconds)

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  float& Alpha() const;
  void Fade(float from, float to, float seconds);
  void TakeOver();
  void Lift();

  float darkness = 1;  // its alpha while nothing changes it
};

}  // namespace Tamber
