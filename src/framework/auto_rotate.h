#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Quillon {

// Turns its object without end.
class AutoRotate : public Component {
 public:
  float rotateSpeed = -60;  // degrees a second, counter-clockwise
  COMPONENT(AutoRotate, Component, rotateSpeed)

  void SetSpeed(float speed) { speedRate = speed; }  // 1 is the usual one

  void OnFrame() override;

 private:
  float speedRate = 1;
};

}  // namespace Quillon
