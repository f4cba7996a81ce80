#pragma once

#include <array>
#include <cstdint>

#include "data/lookup.h"

namespace Tamber {

// What the showrooms earn while nobody plays.
struct OfflineEarningModuleConfig {
  static constexpr int OFFLINE_SHOW_MIN_SECOND = 300;  // a shorter absence earns nothing
  static constexpr int OFFLINE_SHOW_MIN_MS = 300000;
  static constexpr std::array OFFLINE_MAX_EFFECT_HOUR_LIST{3.0f,  3.5f,  4.0f,  4.5f,  5.0f, 5.5f, 6.0f,
                                                           6.5f,  7.0f,  7.5f,  8.0f,  8.5f, 9.0f, 9.5f,
                                                           10.0f, 10.5f, 11.0f, 11.5f, 12.0f};
  static constexpr int DIAMOND_COST_PER_EFFECT_HOUR = 20;               // for each hour begun
  static constexpr int DIAMOND_REWARD_MULTIPLE = 2;                     // of the earnings, for diamonds
  static constexpr int AD_REWARD_MULTIPLE = 3;                          // for an advertisement
  static constexpr int ACCEPT_BTN_APPEAR_SECOND_AFTER_WINDOW_SHOW = 3;  // the plain button
  // After the clock was found set back that often, no more than an hour of any absence counts.
  static constexpr int MAX_UPDATE_TIME_CHEAT_NUM = 5;
  static constexpr int MAX_EFFECT_SECOND_AFTER_REACH_MAX_UPDATE_TIME_CHEAT_NUM = 3600;
  static constexpr int OFFLINE_DURING_AD_GET_EARN_TIME = 30000;  // milliseconds

  // The longest absence that counts, by level.
  static float GetOfflineMaxEffectHour(int level) {
    return NearestValue(OFFLINE_MAX_EFFECT_HOUR_LIST, level);
  }
  static std::int64_t GetOfflineMaxEffectSecond(int level) {
    return static_cast<std::int64_t>(GetOfflineMaxEffectHour(level) * 60 * 60);
  }
  static std::int64_t GetOfflineMaxEffectMs(int level) { return GetOfflineMaxEffectSecond(level) * 1000; }
  static constexpr int GetUpgradeOfflineMaxEffectTimeLevelCostDiamond(int level) { return 100 * level + 100; }
};

}  // namespace Tamber
