#pragma once

#include <array>
#include <optional>

#include "data/records/item_config.h"
#include "framework/names.h"

// The numbers of the smaller features.
namespace Tamber {

struct NoviceGiftModuleConfig {
  static constexpr float SHOW_NEED_TIME_MS = 600000;     // of play before its button shows
  static constexpr int SHOW_TIME_MS = 900000;            // length of the offer
  static constexpr float CHANGE_TEXT_TO_RED_TIME = 180;  // rest in seconds
  static constexpr int REWARD_MONEY_MINUTE = 4;
  static constexpr int REWARD_DIAMOND_NUMBER = 88;
  static constexpr int REWARD_MODEL_ID = 1224;
};

// The wish for a good rating, when one of these showrooms opens.
struct FiveStarPraiseConfig {
  static constexpr std::array SHOW_UNLOCK_SCENE_ID_LIST{2, 3};

  static bool ShouldShow(int sceneId);
  // A car model comes without id: the window chooses one. None for other showrooms.
  static std::optional<ItemConfig> GetRewardItem(int sceneId);
};

// The colour-egg game.
struct EasterEggModuleConfig {
  static constexpr int CLICK_ITEM_FINISH_NUM = 3;  // taps
  static constexpr const char* EGG_DB_STOP_ANIM = "stop";
  static constexpr const char* EGG_DB_CLICK_ANIM = "egg";
  static constexpr const char* EGG_DB_SHAKE_ANIM = "egg_shake";
  static constexpr const char* EGG_UI_DB_SHARE_ANIM = "sheke";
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
  static constexpr int ENABLE_MINUTES = 15;
  static constexpr int ENABLE_TIME_MS = ENABLE_MINUTES * 60000;
  static constexpr float SECRETARY_DELAY_PICK_HOT_SELL_STAR_SECOND = 0.5f;
};

// When lessons and hints are due.
struct TutorialModuleConfig {
  static constexpr int MAX_SOFT_TUTORIAL_USER_LEVEL = 9;
  static constexpr int SECOND_TIME_CAR_MODEL_TUTORIAL_SCENE_ID = 3;
};

struct FollowSubscriptionModuleConfig {
  static constexpr int FOLLOW_SUBSCRIPTION_RED_DOT_START_SHOW_SCENE_ID = 3;
};

}  // namespace Tamber
