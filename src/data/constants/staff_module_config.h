#pragma once

#include <algorithm>
#include <array>

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

// Everybody who walks through a showroom.
struct PersonModuleConfig {
  static constexpr float PERSON_DEFAULT_MOVE_SPEED = 2.0f;  // units a second
  static constexpr float NORMAL_SPEED_RATE = 1.0f;          // as a factor
  static constexpr int DEFAULT_BOSS_ID = 2700;              // the owner's figure
};

struct WaiterModuleConfig {
  static constexpr float WAITER_MOVE_SPEED = 1.0f;  // times 1 + speed-up in percent / 100
  static constexpr float WAITER_ANI_SPEED = 1.0f;
};

struct ChefModuleConfig {
  // A car takes 10 / (1 + speed-up in percent / 100) seconds.
  static constexpr float DEFAULT_CHEF_BUILD_TIME_SEC = 10.0f;
  static constexpr float DEFAULT_CHEF_BUILD_SPEED = 1.0f;  // as a factor
  // While a finger holds the desk, that time is divided by 1 + base - reduction * (build-speed level - 1).
  static constexpr float CHEF_ADD_SPEED_RATE_BASE = 1.0f;
  static constexpr float CHEF_ADD_SPEED_REDUCE_RATE_EACH_LEVEL = 0.07f;
  static constexpr float CHEF_MOUSE_DOWN_ADD_SPEED_RATE = 0.5f;  // of a held desk
  static constexpr float CHEF_HOT_SELL_ANIM_TIME_SCALE = 2.0f;   // during a fever

  // Where the car stands on the work desk, by showroom.
  static constexpr std::array<Vec3, 10> CHEF_TABLE_SPRITE_OFFSET_POS{{{0, 0},
                                                                      {0, 0.05f},
                                                                      {0, 0},
                                                                      {0, 0.05f},
                                                                      {0, 0.06f},
                                                                      {0, 0.06f},
                                                                      {0, 0.06f},
                                                                      {0, 0.06f},
                                                                      {0, 0.06f},
                                                                      {0.414f, 0.263f}}};
  static constexpr Vec3 GetChefTableSpriteOffsetPos(int sceneId) {
    return CHEF_TABLE_SPRITE_OFFSET_POS[static_cast<std::size_t>(std::clamp(sceneId, 1, 10) - 1)];
  }
};

// A showroom in which everything has its highest level.
struct SkillFullLevelModuleConfig {
  static constexpr float FULL_LEVEL_GEN_GUEST_TIME = 1000.0f;  // milliseconds
  static constexpr float FULL_LEVEL_GUEST_MOVE_SPEED = 4.0f;
  static constexpr float FULL_LEVEL_WAITER_MOVE_SPEED = 4.0f;
  static constexpr float FULL_LEVEL_CHEF_TIME = 2.0f;  // seconds for a car
};

// The people of after-sales.
struct EngineerAniModuleConfig {
  static constexpr const char* ENGINEER_ANI_NAME_REPAIR = "repairman";
  static constexpr const char* ENGINEER_ANI_NAME_WASH = "dustman";
};

struct SecretaryAniModuleConfig {
  static constexpr const char* STOP = "stop";
  static constexpr const char* WRITE = "write";
  static constexpr const char* TIP = "halo";
};

struct DoubleEarningAniModuleConfig {
  static constexpr const char* STOP = "stop";
  static constexpr const char* TIP = "unfold";
  static constexpr const char* WORK = "animation";
};

}  // namespace Tamber
