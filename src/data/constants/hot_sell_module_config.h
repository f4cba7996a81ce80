#pragma once

#include <array>

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

// The hot-sell fever and the stars that lead to it. Ranges are milliseconds, other times seconds.
struct HotSellModuleConfig {
  static constexpr float HOT_SELL_DURATION = 30.0f;
  // Added to it by duration level, and the diamonds that lead from each level to the next.
  static constexpr std::array UPGRADE_DURATION_TIME{0,  3,  6,  9,  12, 15, 18, 21, 24, 27, 30,
                                                    33, 36, 39, 42, 45, 48, 51, 54, 57, 60};
  static constexpr std::array UPGRADE_DURATION_TIME_COST_DIAMOND{100,  200,  300,  400,  500,  600,  700,
                                                                 800,  900,  1000, 1200, 1400, 1600, 1800,
                                                                 2000, 2200, 2400, 2600, 2800, 3000};
  static constexpr float HOT_SELL_AD_EXTRACT_MULTI = 2.0f;  // of the earnings, for an advertisement
  static constexpr float ACCEPT_BTN_APPEAR_SECOND_AFTER_WINDOW_SHOW = 3.0f;  // the plain button
  static constexpr int NORMAL_NEED_STAR_COUNT = 20;
  static constexpr int FIRST_HOT_SELL_NEED_STAR_COUNT = 10;
  static constexpr float HOT_SELL_EARNING_REFRESH_TIME = 1.5f;  // of the sum on screen
  static constexpr float HOT_SELL_MOVE_SPEED = 6.0f;            // of everybody, in units a second
  static constexpr float HOT_SELL_COOK_TIME = 2.0f;             // to build a car

  // An order is paid in so many parts, each that share of it, one every half second.
  static constexpr int HOT_SELL_SETTLE_NUM = 10;
  static constexpr float HOT_SELL_PER_SETTLE_RATE_PERCENT = 0.1f;
  static constexpr float HOT_SELL_SETTLE_DATA_INTERVAL = 0.5f;

  static constexpr float STAR_LIFE_TIME = 10.0f;           // until it is picked or lost
  static constexpr Vec2Int STAR_GET_ADD_TIME{3000, 3000};  // per picked star
  // Until the next star, from so many fevers today on.
  static constexpr std::array STAR_DEFAULT_INTERVAL_HOT_SELL_COUNT{0, 4, 7};
  static constexpr std::array STAR_DEFAULT_INTERVAL_LIST{Vec2Int{25000, 35000}, Vec2Int{55000, 65000},
                                                         Vec2Int{115000, 125000}};
  // The same when none was picked for so long.
  static constexpr Vec2Int STAR_THREE_MINUTES_NOT_GET_INTERVAL{10000, 20000};
  static constexpr Vec2Int STAR_THIRTY_MINUTES_NOT_GET_INTERVAL{1000, 11000};

  static constexpr int GetMaxUpgradeDurationTimeLevel() { return UPGRADE_DURATION_TIME_COST_DIAMOND.size(); }
  static float GetUpgradeDurationTime(int level);
  static int GetUpgradeDurationTimeCostDiamond(int level);
  static constexpr int GetHotSellCarModelIdByIndex(int index) { return index + 1201; }
};

// Praise that guests leave, in the same way.
struct PraiseModuleConfig {
  static constexpr float PRAISE_LIFE_TIME = 10.0f;
  static constexpr Vec2Int PRAISE_GET_ADD_TIME{2000, 2000};
  static constexpr Vec2Int PRAISE_DEFAULT_INTERVAL{25000, 35000};
  static constexpr Vec2Int PRAISE_THREE_MINUTES_NOT_GET_INTERVAL{10000, 20000};
  static constexpr Vec2Int PRAISE_THIRTY_MINUTES_NOT_GET_INTERVAL{1000, 11000};
};

}  // namespace Tamber
