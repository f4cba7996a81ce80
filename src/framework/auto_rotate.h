#pragma once

#include "engine/objects/component.h"
#include "engine/time/ease.h"
#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Quillon {

// How to turn to an angle beyond half a turn: all the way, or the short way round.
ENUMERATION(RotateMode, BEYOND_360, SHORTEST)

// Turns its object, without end unless it is told otherwise.
class AutoRotate : public Component {
 public:
  bool isLoop = true;
  bool autoStart = true;
  float speedMaxPer = 1, speedMinPer = 1;  // of no effect
  Vec3 rotateSpeed{0, 0, -60};             // degrees in one round; below 0 is clockwise
  float speedRate = 1;
  Ease rotateEase = Ease::LINEAR;
  RotateMode rotateMode = RotateMode::BEYOND_360;
  float aniTime = 1;  // seconds that a round takes
  COMPONENT(AutoRotate, Component, isLoop, autoStart, speedMaxPer, speedMinPer, rotateSpeed, speedRate,
            rotateEase, rotateMode, aniTime)

  void StartRotate();
  void StopRotate() { isRotating = false; }
  void SetSpeed(float speed) { speedRate = speed; }  // 1 is the usual one

  void OnCreate() override;
  void OnEnable() override {
    if (autoStart) StartRotate();
  }
  void OnDisable() override { StopRotate(); }
  void OnFrame() override;

 private:
  bool isRotating = false;
  Vec3 from, way;  // of this round
  float passed = 0;
};

}  // namespace Quillon
