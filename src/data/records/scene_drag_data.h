#pragma once

#include <cmath>

#include "engine/input/input.h"
#include "framework/names.h"

namespace Tamber {

// One drag of the home camera.
struct SceneDragData {
  std::int64_t startDragTimeMap = 0;  // milliseconds
  std::int64_t endDragTimeMap = 0;
  Vec2 startDragCameraPos, endDragCameraPos;
  Vec2 startDragTouchPos;
  Vec3 endDragTouchPos;

  std::int64_t GetTimeDis() const { return endDragTimeMap - startDragTimeMap; }
  Vec2 GetEndDragDis() const { return endDragCameraPos - startDragCameraPos; }
  float GetXChangeValue() const { return GetEndDragDis().x; }
  float GetYChangeValue() const { return GetEndDragDis().y; }

  // Where the finger is now, and how far that is from the start.
  static Vec2 curDragTouchPos() { return input.position; }
  float GetDragTouchPosXDis() const { return std::abs(curDragTouchPos().x - startDragTouchPos.x); }
  float GetDragTouchPosYDis() const { return std::abs(curDragTouchPos().y - startDragTouchPos.y); }
};

}  // namespace Tamber
