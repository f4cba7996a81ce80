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

  void Pass(float distance);  // the road has moved by that much under it

  void OnCreate() override { WaitForNext(); }
  void OnFrame() override;

 private:
  void WaitForNext();
  void SendCar();

  float waitSeconds = 0;
  float speed = 0;  // 0 while nobody comes
};

}  // namespace Tamber
