/*
 * Gives each kind of saved record a fixed text, so that the code that writes a record and the code
 * that reads it back name the same one. There is no state and no logic here: the values are
 * compile-time constants, used through the struct's name without an object. No two of the texts
 * are equal, and a new one has to differ from them too, since two kinds under one key would share
 * a record.
 */
#pragma once

namespace Tamber {

// The key of each saved record in the save store. Saved games depend on every letter.
struct StorageKeyConfig {
  static constexpr const char* USER = "user";
  static constexpr const char* TABLE = "table";
  static constexpr const char* DISH = "dish";
  static constexpr const char* GUEST = "guest";
  static constexpr const char* GUEST_TALK = "guest_talk";
  static constexpr const char* WAITER = "waiter";
  static constexpr const char* CHEF = "chef";
  static constexpr const char* OFFLINE_EARNING = "offline_earning";
  static constexpr const char* TIME_FILTER = "time_filter";
  static constexpr const char* STORE_SCENE = "store_scene";
  static constexpr const char* HOT_SELL = "hot_sell";
  static constexpr const char* PRAISE = "praise";
  static constexpr const char* TASK_ACHIEVEMENT = "task_achievement";
  static constexpr const char* SIGN_IN = "sign_in";
  static constexpr const char* LUCKY_BAG = "lucky_bag";
  static constexpr const char* ITEM_NOT_ENOUGH = "item_not_enough";
  static constexpr const char* TUTORIAL = "tutorial";
  static constexpr const char* BUFF = "buff";
  static constexpr const char* MALL = "mall";
  static constexpr const char* HARASS_GUEST = "harass_guest";
  static constexpr const char* AD_PEOPLE = "ad_people";
  // A separate record from SIGN_IN, so the two sign-ins are kept apart.
  static constexpr const char* ACTIVITY_SIGN_IN = "activity_sign_in";
  static constexpr const char* NOVICE_GIFT = "novice_gift";
  // The record goes by the value and not by the member's name, so the 1 belongs to the key and
  // must stay.
  static constexpr const char* PUSH = "push1";
  static constexpr const char* AD = "ad";
  static constexpr const char* EXPLORE = "explore";
  static constexpr const char* AD_CONTROL = "ad_control";
  static constexpr const char* AD_PLATFORM = "ad_platform";
  static constexpr const char* TEST_DRIVE = "test_drive";
  static constexpr const char* AFTER_SELL = "after_sell";
  static constexpr const char* REPUTATION = "reputation";
  static constexpr const char* CAR_MODEL = "car_model";
  static constexpr const char* GLOBAL_BUFF = "global_buff";
  static constexpr const char* BANK = "bank";
  static constexpr const char* CAR_SKIN = "car_skin";
  // The letters of the value count here, not those of the member; with another spelling the record
  // in existing saves would no longer be found.
  static constexpr const char* EASTER_EGG = "eatser_egg";
  static constexpr const char* RACING_CAR = "racing_car";
  static constexpr const char* RACING_CAR_PART = "racing_car_part";
  static constexpr const char* RACING_CONTEST = "racing_contest";
  static constexpr const char* RACING_SUPPORT = "racing_support";
  static constexpr const char* RACING_TROPHY = "racing_trophy";
  static constexpr const char* RETURN_REWARD = "return_reward";
};

}  // namespace Tamber
