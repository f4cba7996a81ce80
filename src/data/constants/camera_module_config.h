#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "data/constants/store_scene_module_config.h"
#include "engine/types/geometry.h"
#include "framework/names.h"

// How the home camera follows a finger. Lengths are in world units.
namespace Tamber {

struct CameraModuleConfig {
  static constexpr float SCREEN_WIDTH = 7.5f;
  static constexpr float SCREEN_HEIGHT = 13.34f;
  // Pixels that a finger goes before its direction is clear, and before another place is looked at.
  static constexpr float DRAG_CHANGE_DIS_DETECT_DIRECTION = 50.0f;
  static constexpr float DRAG_CHANGE_DIS_ACCEPT = 50.0f;
};

// A quick flick throws the camera farther than the finger went.
template <class Config>
struct CameraFlick {
  // timeDis: the milliseconds that the drag took.
  static bool ShouldFitChangeDis(std::int64_t timeDis, float changeDis) {
    return timeDis <= Config::FIT_CHANGE_DIS_MAX_MS && std::abs(changeDis) >= Config::FIT_CHANGE_DIS_MIN_DIS;
  }
  static float GetFitChangeDis(std::int64_t timeDis, float changeDis) {
    if (!ShouldFitChangeDis(timeDis, changeDis)) return changeDis;
    const float throwFactor = static_cast<float>(Config::FIT_CHANGE_DIS_MAX_MS) /
                              static_cast<float>(std::max<std::int64_t>(timeDis, 1));
    const Vec2 range = Config::FIT_CHANGE_DIS_RESULT_RANGE;
    return std::clamp(throwFactor * changeDis, range.x, range.y);
  }
};

// From showroom to showroom.
struct CameraVerticalModuleConfig : CameraFlick<CameraVerticalModuleConfig> {
  static constexpr float CHANGE_Y = 18.6368f;  // one showroom
  static constexpr Vec2 CAN_VERTICAL_MOVE_RANGE{
      0, (StoreSceneModuleConfig::SCENE_MAX_COUNT - 1) * StoreSceneModuleConfig::SCENE_BG_HEIGHT};
  static constexpr float DEFAULT_MOVE_SPEED = 0.025f;
  static constexpr Vec2 CHANGE_TIME_RANGE{0.01f, 0.7f};  // seconds
  static constexpr int FIT_CHANGE_DIS_MAX_MS = 1000;
  static constexpr float FIT_CHANGE_DIS_MIN_DIS = 0.5f;
  static constexpr Vec2 FIT_CHANGE_DIS_RESULT_RANGE{-CHANGE_Y, CHANGE_Y};
};

// To the racing garage and back.
struct CameraHorizontalModuleConfig : CameraFlick<CameraHorizontalModuleConfig> {
  static constexpr float CHANGE_X = 8.4f;  // all the way
  static constexpr float DETECT_X = 4.2f;  // half of it
  static constexpr Vec2 CAN_HORIZONTAL_MOVE_RANGE{0, CHANGE_X};
  static constexpr float DEFAULT_MOVE_SPEED = 0.025f;
  static constexpr Vec2 CHANGE_TIME_RANGE{0.01f, 0.7f};  // seconds
  static constexpr int FIT_CHANGE_DIS_MAX_MS = 300;
  static constexpr float FIT_CHANGE_DIS_MIN_DIS = 0.3f;
  static constexpr Vec2 FIT_CHANGE_DIS_RESULT_RANGE{-CHANGE_X, CHANGE_X};
};

}  // namespace Tamber
