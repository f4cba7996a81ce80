#pragma once

#include <array>
#include <optional>

#include "data/records/item_config.h"
#include "framework/names.h"

// The numbers of the smaller features.
namespace Tamber {

// The gift for new players.
struct NoviceGiftModuleConfig {
  static constexpr int SHOW_LEVEL = 8;                   // player level of the offer
  static constexpr float SHOW_NEED_TIME_MS = 600000;     // of play before its button shows
  static constexpr int SHOW_TIME_MS = 900000;            // length of the offer
  static constexpr float CHANGE_TEXT_TO_RED_TIME = 180;  // rest in seconds
  static constexpr int REWARD_MONEY_MINUTE = 4;          // of earning
  static constexpr int REWARD_DIAMOND_NUMBER = 88;
  static constexpr int REWARD_MODEL_ID = 1224;  // the car model in it
};

// The wish for a good rating, when one of these showrooms opens.
struct FiveStarPraiseConfig {
  static constexpr std::array SHOW_UNLOCK_SCENE_ID_LIST{2, 3};

  static bool ShouldShow(int sceneId);
  // Of the showroom; nobody gives it yet. A car model has no id.
  static std::optional<ItemConfig> GetRewardItem(int sceneId);
};

// The colour-egg game.
struct EasterEggModuleConfig {
  static constexpr int CLICK_ITEM_FINISH_NUM = 3;  // taps
  static constexpr int SPECIAL_EGG_ID = 7;
  static constexpr const char* EGG_DB_STOP_ANIM = "stop";
  static constexpr const char* EGG_DB_CLICK_ANIM = "egg";
  static constexpr const char* EGG_DB_SHAKE_ANIM = "egg_shake";
  static constexpr const char* EGG_UI_DB_SHARE_ANIM = "sheke";  // in its window
  static constexpr const char* EGG_UI_DB_STOP_ANIM = "stop";
};

// How many seconds of earning a player gets who runs short of coins: fewer from so many gifts on.
struct ItemNotEnoughModuleConfig {
  static constexpr std::array REWARD_COIN_EARNING_NUM_LIST{1, 9};
  static constexpr std::array REWARD_COIN_EARNING_SECOND_LIST{300, 240};

  static constexpr int GetRewardCoinEarningSecondByRewardNum(int num) {
    std::size_t step = REWARD_COIN_EARNING_NUM_LIST.size() - 1;
    while (step > 0 && REWARD_COIN_EARNING_NUM_LIST[step] > num) --step;
    return REWARD_COIN_EARNING_SECOND_LIST[step];
  }
};

// Where an advertisement could multiply a reward, the plain button waits a little.
struct DelayShowButtonModuleConfig {
  static constexpr double RECEIVE_BTN_COMMON_DELAY_TIME = 2.5;  // seconds
};

// Boosts for advertisements.
struct AdEnableBuffModuleConfig {
  static constexpr int DOUBLE_EARNING_ENABLE_TIME_MS = 900000;
  static constexpr int SECRETARY_ENABLE_TIME_MS = 900000;
  // Before the secretary does what the player could do.
  static constexpr float SECRETARY_DELAY_COMFORT_SECOND = 0.5f;
  static constexpr float SECRETARY_DELAY_PICK_HOT_SELL_STAR_SECOND = 0.5f;
  // Guests who leave in a rage until she is offered, and how often that happens in one session.
  static constexpr int SECRETARY_TRIGGER_BY_ANGRY_LEAVE_GUEST_NUM_FIRST = 2;
  static constexpr int SECRETARY_TRIGGER_BY_ANGRY_LEAVE_GUEST_NUM_NOT_FIRST = 15;
  static constexpr int AUTO_SHOW_SECRETARY_WINDOW_NUM_EACH_LOGIN = 2;
};

struct VipModuleConfig {
  static constexpr float ORDER_SETTLE_MULTIPLE = 2.0f;         // of what an order pays
  static constexpr int GUEST_LINE_UP_SPEED_UP_SPACE_MS = 400;  // between two guests
};

// How much of the experience bar a step fills: the rate for each level to come, from the minimum on and up to
// the maximum.
struct ExpModuleConfig {
  static constexpr float MIN_ADD_PERCENT_RATE = 0.1f;
  static constexpr float PER_LEVEL_ADD_RATE = 0.06f;
  static constexpr float MAX_ADD_PERCENT_RATE = 1.2f;
};

// When lessons and hints are due. Times are milliseconds, the others parts of the guests or seats.
struct TutorialModuleConfig {
  static constexpr int MAX_SOFT_TUTORIAL_USER_LEVEL = 9;  // the last with a finger that points
  // Better waiters: so many guests are angry because nobody takes their order, or wait that long for it.
  static constexpr int WAITER_TIPS_GUEST_WAIT_TIME = 3000;
  static constexpr float WAITER_TIPS_GUEST_ANGRY_PER = 0.3f;
  static constexpr float WAITER_TIPS_GUEST_NORMAL_PER = 0.5f;
  // Better engineers: the same with the car that they wait for.
  static constexpr float CHEF_TIPS_GUEST_ANGRY_PER = 0.5f;
  static constexpr int CHEF_TIPS_GUEST_WAIT_TIME = 5000;
  // More guests: so few seats have been taken for so long.
  static constexpr float GUEST_TIPS_GUEST_SEAT_RATE = 0.5f;
  static constexpr int GUEST_TIPS_LOW_GUEST_TIME = 5000;
  static constexpr int SECOND_TIME_CAR_MODEL_TUTORIAL_SCENE_ID = 3;
};

// Guests who want to talk.
struct GuestTalkModuleConfig {
  static constexpr int FUNCTION_OPEN_LEVEL = 100000;         // the player level from which they come
  static constexpr int GUEST_TALK_BUBBLE_INTERVAL = 300000;  // milliseconds
};

// The showroom from which the follow button has its red dot.
struct FollowSubscriptionModuleConfig {
  static constexpr int FOLLOW_SUBSCRIPTION_RED_DOT_START_SHOW_SCENE_ID = 3;
};

}  // namespace Tamber
