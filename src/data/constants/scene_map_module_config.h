/*
 * Describes the map's cars in parallel tables: the same index, showroom number minus 1, must be
 * used in each of them.
 */
#pragma once

#include <array>

#include "data/constants/store_scene_module_config.h"

namespace Tamber {

// The car that stands for each showroom on the world map, showroom 1 first.
struct SceneMapModuleConfig {
  using Names = std::array<const char*, StoreSceneModuleConfig::SCENE_MAX_COUNT>;

  // Its length comes from the entries, while the Names tables take theirs from SCENE_MAX_COUNT; a
  // new showroom needs an entry everywhere, or its names are null.
  static constexpr std::array SCENE_NEED_CAR_ID{6, 8, 11, 4, 16, 21, 23, 27, 32, 34};
  static constexpr Names SCENE_CAR_STOP_ANIM{"shake3", "shake2", "shake1", "shake2", "shake3",
                                             "shake1", "shake2", "shake1", "shake1", "shake3"};
  // Differs from the stop list only for showrooms 8 and 9.
  static constexpr Names SCENE_CAR_MOVE_ANIM{"shake3", "shake2", "shake1",      "shake2", "shake3",
                                             "shake1", "shake2", "drive_smog1", "water1", "shake3"};
  static constexpr Names SCENE_CAR_CHANGE_ANIM{"bounce3", "bounce2", "bounce1", "bounce2", "bounce3",
                                               "bounce1", "bounce2", "bounce1", "bounce1", "bounce3"};
  // Only showroom 7, at index 6, is mirrored.
  static constexpr std::array SCENE_CAR_NEED_FLIP{false, false, false, false, false,
                                                  false, true,  false, false, false};
};

}  // namespace Tamber
