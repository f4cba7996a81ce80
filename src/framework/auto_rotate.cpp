#include "framework/auto_rotate.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/object.h"
#include "engine/time/game_time.h"

namespace Quillon {

namespace {

constexpr float FULL = 360;

// After days of turning, a sum of all angles would no longer tell small ones apart.
Vec3 WithoutWholeTurns(const Vec3& angles) {
  return {std::fmod(angles.x, FULL), std::fmod(angles.y, FULL), std::fmod(angles.z, FULL)};
}

}  // namespace

void AutoRotate::OnCreate() {
  constexpr float SHORTEST_ROUND = 0.001f;
  if (aniTime <= 0) aniTime = std::max(static_cast<float>(gameTime.delta), SHORTEST_ROUND);
}

void AutoRotate::StartRotate() {
  from = GetObject().LocalRotation();
  way = rotateSpeed;
  if (rotateMode == RotateMode::SHORTEST) {
    for (float* angle : {&way.x, &way.y, &way.z}) *angle = std::remainder(*angle, FULL);
  }
  passed = 0;
  isRotating = way != Vec3();
}

void AutoRotate::OnFrame() {
  if (!isRotating) return;
  passed += static_cast<float>(gameTime.delta) * speedRate;
  for (; isLoop && passed >= aniTime; passed -= aniTime) from = WithoutWholeTurns(from + way);
  const float share = std::min(passed / aniTime, 1.0f);
  GetObject().SetLocalRotation(from + way * Apply(rotateEase, share));
  if (share == 1) StopRotate();
}

}  // namespace Quillon
