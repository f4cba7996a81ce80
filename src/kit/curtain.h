#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// Dims the game behind a window while the window comes, and lights it again while it goes.
class Curtain : public Component {
 public:
  float liftSeconds = 0.2f;
  COMPONENT(Curtain, Component, liftSeconds)

  void OnCreate() override;

 private:
  void Lift();
};

}  // namespace Tamber
