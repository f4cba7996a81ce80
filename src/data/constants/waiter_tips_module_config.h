#pragma once

#include <cstdint>

#include "framework/names.h"

// The hints and offers of the waiter who leans into the picture. Times are milliseconds unless told otherwise.
namespace Tamber {

struct WaiterHeadTipsModuleConfig {
  static constexpr int CD_MS = 60000;                           // between two hints
  static constexpr int TIPS_DELAY_TIME_WHEN_OPEN_GAME = 30000;  // so much of it is over when the game opens
  static constexpr int TIPS_AUTO_HIDE_TIME = 10;                // seconds that one stays
  static constexpr int WAITER_HEAD_TIPS_MAX_LEVEL = 20;         // none from this player level on
};

// Those that offer a boost for an advertisement: faster engineers, or more guests.
struct WaiterADTipsModuleConfig {
  static constexpr int CHEF_SPEED_UP_DURATION = 900000;  // of the boost
  static constexpr int GUEST_LINE_UP_DURATION = 3600000;
  static constexpr int GUEST_LINE_UP_SPEED_UP_SPACE_MS = 400;  // between two guests, while it lasts

  // When they are offered. Nobody offers them yet, so nobody reads these.
  static constexpr int CHEF_SPEED_UP_TIPS_CLICK_TIME_FIRST = 1;  // taps until the first offer
  static constexpr int CHEF_SPEED_UP_TIPS_CLICK_TIME = 3;        // and until later ones
  static constexpr int CHEF_SPEED_UP_LIMIT_LEVEL = 3;            // player level
  static constexpr int CHEF_SPEED_UP_SHOW_CD = 30000;            // between two offers
  static constexpr std::int64_t GUEST_LINE_UP_CHECK_INTERVAL = 1000;
  static constexpr std::int64_t GUEST_LINE_UP_STOP_INTERVAL = 3000;
  static constexpr int GUEST_LINE_UP_SHOW_CD = 30000;
  static constexpr int GUEST_LINE_UP_LIMIT_LEVEL = 3;
  static constexpr int GUEST_LINE_UP_TIPS_CLICK_TIME = 2;
};

}  // namespace Tamber
