/*
 * Starting values and level limits of the player, with two compile-time checks on the player's
 * level.
 */
#pragma once

#include "framework/big_number.h"

namespace Tamber {

struct UserModuleConfig {
  static constexpr const char* DEFAULT_USER_ID = "visitor";
  static constexpr BigNumber DEFAULT_USER_COIN = 800;
  static constexpr const char* DEFAULT_FEEDBACK_WECHAT = "PELDRAKE";
  static constexpr int MAX_BGM_NUMBER = 2;
  static constexpr int LEVEL_UP_REWARD_MULTI = 5;  // with the advertisement
  static constexpr int LEVEL_UP_SHOW_AD_MULTI = 5;
  static constexpr int SKIP_SHOW_AD_BTN_LEVEL = 5;
  static constexpr int SHOW_DRAG_UNLOCK_EFFECT_LEVEL = 15;

  // True at 10, 20 and 25, but not at 5 or 15. Since 15 is left out, this and
  // ShouldShowDragUnlockEffect never hold for the same level.
  static constexpr bool ShouldShowAdBtn(int level) {
    return level % LEVEL_UP_SHOW_AD_MULTI == 0 && level != SKIP_SHOW_AD_BTN_LEVEL &&
           level != SHOW_DRAG_UNLOCK_EFFECT_LEVEL;
  }
  static constexpr bool ShouldShowDragUnlockEffect(int level) {
    return level == SHOW_DRAG_UNLOCK_EFFECT_LEVEL;
  }
};

}  // namespace Tamber
