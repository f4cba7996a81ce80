#pragma once

#include <array>
#include <cstdint>

#include "framework/names.h"

namespace Tamber {

// The rich guest, who buys for everybody.
struct BigStomachKingModuleConfig {
  static constexpr float BUTTON_WAIT_CLICK_SEC = 20.0f;
  static constexpr float WAITER_MOVE_SPEED = 2.5f;  // of those who serve him
  static constexpr int GEN_WAITER_NUM = 40;         // each brings an equal part of the payment
  // The payment is what all showrooms earn in that time.
  static constexpr int BIG_STOMACH_KING_PROFIT_TIME_SEC = 360;
  static constexpr int COUNT_DOWN_MAX_GEN_NUM = 8;  // visits a day that nobody called for

  // The milliseconds until the next visit that nobody called for, while there were fewer of them today than
  // the number above.
  static constexpr std::array GEN_SPACE_NUM_LIST{1, 2, 3, 4, 5, 6, 8};
  static constexpr std::array GEN_SPACE_MS_LIST{120000, 180000, 240000, 360000, 480000, 600000, 720000};
  static constexpr int MAX_GEN_SPACE_MS = 604800000;  // a week: no more today

  static constexpr int BUY_KING_UNLOCK_SCENE_ID = 2;
  static constexpr int BUY_MAX_GEN_NUM = 50;  // calls a day
  static constexpr int BUY_FREE_COUNT = 6;
  static constexpr int BUY_COST_DIAMOND = 20;

  static constexpr const char* BTN_DESC_TEXT_FOR_FIRST_TIME = "big_stomachking_btn_word_0";
  static constexpr std::array BTN_DESC_TEXT_LIST{"big_stomachking_btn_word_0", "big_stomachking_btn_word_1",
                                                 "big_stomachking_btn_word_2", "big_stomachking_btn_word_3",
                                                 "big_stomachking_btn_word_4"};
  static constexpr std::array WORD_TEXT_LIST{
      "big_stomachking_word_0", "big_stomachking_word_1", "big_stomachking_word_2", "big_stomachking_word_3",
      "big_stomachking_word_4", "big_stomachking_word_5", "big_stomachking_word_6", "big_stomachking_word_7"};

  static int GetGenSpaceMs(int hasServeNum);  // after so many visits today that nobody called for
  static constexpr int GetBuyKingCostDiamond(int todayServeCount) {
    return todayServeCount < BUY_FREE_COUNT ? 0 : BUY_COST_DIAMOND;
  }
};

// The guest who complains about a bad car.
struct RightsProtectionModuleConfig {
  static constexpr const char* RIGHTS_PROTECTION_GUEST_STOP = "stop";
  static constexpr const char* RIGHTS_PROTECTION_GUEST_CRY = "cry";
  static constexpr const char* RIGHTS_PROTECTION_GUEST_BOUNCE = "bounce";
  static constexpr int CD_MS = 60000;                 // between two chances to appear
  static constexpr float GUEST_SHOW_PERCENT = 0.06f;  // from 0 to 1
  static constexpr int GUEST_REDUCE_TIME = 6;         // seconds between two losses of reputation
  static constexpr int GUEST_REDUCE_MAX_COUNT = 30;   // then the guest leaves
  static constexpr int NEED_MONEY_MINUTE = 5;         // comfort costs so many minutes of earning
};

// The guest who occupies a car.
struct HarassGuestModuleConfig {
  static constexpr int CD_MS = 60000;                               // between two chances to appear
  static constexpr float GUEST_SHOW_PERCENT_PER_CAR_MODEL = 0.02f;  // for each car model on display
  static constexpr int HARASS_GUEST_CAN_SHOW_PER_DAY_COUNT = 5;
};

}  // namespace Tamber
