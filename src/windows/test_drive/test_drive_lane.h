#pragma once

#include "engine/armature/armature.h"
#include "framework/names.h"

namespace Tamber {

// A lane on which cars of the player's showrooms come the other way, now and then.
class TestDriveLane : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Armature> car;
  COMPONENT(TestDriveLane, Component, car)

  void OnStart() override { WaitForNext(); }

 private:
  void WaitForNext();
  void SendCar();
};

}  // namespace Tamber
