#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

// What is painted above what.
namespace Tamber {

// From the bottom to the top.
ENUMERATION(SortingLayerEnum, BACKGROUND, STORE_SCENE, RACING_SCENE, FOR_GROUND, SCENE_EFFECT, UI, UI_EFFECT,
            WINDOW, WINDOW_EFFECT)

struct SortingLayerEnumUtil {
  // The engine's name of the layer; empty, with an error in the log, when there is none.
  static std::string GetName(SortingLayerEnum sortingLayerEnum);
};

// Which camera sees an object.
struct LayerEnum {
  static constexpr int UI = 5;
  static constexpr int STORE_SCENE = 8;
  static constexpr int TOP = 9;
};

struct SceneEnum {
  static constexpr const char* INIT = "Init";
  static constexpr const char* HOME = "Home";
};

}  // namespace Tamber
