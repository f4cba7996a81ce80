/*
 * Names the paths of the config tables as compile-time constants, so that a mistyped table name
 * fails to compile instead of failing at a lookup. Each value is "config/" and the constant's name
 * in lower case: TABLE_UPGRADE gives "config/table_upgrade". The constants are plain character
 * pointers, so == between two of them compares addresses; make one a std::string to compare the
 * texts.
 */
#pragma once

namespace Tamber {

// The resource path of each table; also the key of a newer copy in the save store.
struct ResConfigPathConfig {
  // As path and key are the same text, changing this value or one below also cuts the tie to a
  // copy saved under the old text.
  static constexpr const char* VERSION = "config/version";
  static constexpr const char* USER_LEVEL = "config/user_level";
  static constexpr const char* OFFLINE_EARNING = "config/offline_earning";
  static constexpr const char* TABLE_UPGRADE = "config/table_upgrade";
  static constexpr const char* GUEST_INFO = "config/guest_info";
  // Guests, waiters and chefs each have a pair of paths, the upgrade table and one ending in
  // "_order". Neither is derived from the other in code, so a renaming has to touch both.
  static constexpr const char* GUEST_ATTRIBUTE_UPGRADE = "config/guest_attribute_upgrade";
  static constexpr const char* GUEST_ATTRIBUTE_UPGRADE_ORDER = "config/guest_attribute_upgrade_order";
  static constexpr const char* GUEST_WORD = "config/guest_word";
  static constexpr const char* WAITER_ATTRIBUTE_UPGRADE = "config/waiter_attribute_upgrade";
  static constexpr const char* WAITER_ATTRIBUTE_UPGRADE_ORDER = "config/waiter_attribute_upgrade_order";
  static constexpr const char* WAITER_TALK = "config/waiter_talk";
  static constexpr const char* CHEF_ATTRIBUTE_UPGRADE = "config/chef_attribute_upgrade";
  static constexpr const char* CHEF_ATTRIBUTE_UPGRADE_ORDER = "config/chef_attribute_upgrade_order";
  static constexpr const char* SMALL_DISH = "config/small_dish";
  static constexpr const char* ROCKET = "config/rocket";
  static constexpr const char* SCENE = "config/scene";
  static constexpr const char* TASK = "config/task";
  static constexpr const char* ACHIEVEMENT = "config/achievement";
  static constexpr const char* SIGN_IN_REWARD = "config/sign_in_reward";
  static constexpr const char* LANGUAGE = "config/language";
  static constexpr const char* BANK_COIN = "config/bank_coin";
  static constexpr const char* PUSH = "config/push";
  static constexpr const char* LUCKY_BAG = "config/lucky_bag";
  static constexpr const char* EXPLORE = "config/explore";
  static constexpr const char* PRAISE = "config/praise";
  static constexpr const char* AD_CONTROL = "config/ad_control";
  static constexpr const char* AD_PEOPLE = "config/ad_people";
  static constexpr const char* AD_PLATFORM = "config/ad_platform";
  // This text is also the beginning of the next path, so a search has to compare whole keys, not
  // beginnings.
  static constexpr const char* GUEST_TALK = "config/guest_talk";
  static constexpr const char* GUEST_TALK_CONTENT = "config/guest_talk_content";
  static constexpr const char* TEST_DRIVE = "config/test_drive";
  static constexpr const char* AFTER_SELL = "config/after_sell";
  static constexpr const char* REPUTATION = "config/reputation";
  static constexpr const char* CAR_MODEL = "config/car_model";
  static constexpr const char* ACTIVITY_SIGN_IN = "config/activity_sign_in";
  static constexpr const char* CAR_SKIN = "config/car_skin";
  static constexpr const char* EASTER_EGG = "config/easter_egg";
  static constexpr const char* RACING_CAR = "config/racing_car";
  static constexpr const char* SHARE_INFO = "config/share_info";
};

}  // namespace Tamber
