#pragma once

#include "framework/names.h"

// The places that can show advertisements, as tables and saved records name them. Most stand only in the
// templates of their buttons.
namespace Tamber {

// Watched for a reward.
struct RewardAdControlName {
  static constexpr const char* BIG_STOMACH_KING = "BigStomachKing";
  static constexpr const char* OFFLINE_EARN = "OfflineEarn";
  static constexpr const char* EXPLORE_REVIVE = "ExploreRevive";
  static constexpr const char* LUCKY_BAG = "LuckyBag";
  static constexpr const char* DOUBLE_EXPLORE_REWARD = "DoubleExploreReward";
  static constexpr const char* UNLOCK_TABLE = "UnlockTable";
  static constexpr const char* ENABLE_DOUBLE_EARNING_BUFF = "EnableDoubleEarningBuff";
  static constexpr const char* ENABLE_SECRETARY_BUFF = "EnableSecretaryBuff";
  static constexpr const char* HARASS_GUEST_EVENT = "HarassGuestEvent";
  static constexpr const char* AD_MERCHANT_EVENT = "AdMerchantEvent";
  static constexpr const char* UNLOCK_AFTER_SELL_LANE = "UnlockAfterSellLane";
  static constexpr const char* DOUBLE_TEST_DRIVE_REWARD = "DoubleTestDriveReward";
  static constexpr const char* AD_EXPLORE = "AdExplore";
  static constexpr const char* AD_EASTER_EGG = "AdEasterEgg";
  static constexpr const char* AD_EASTER_EGG_TALK = "AdEasterEggTalk";
  static constexpr const char* RACING_CONTEST_MULTI_REWARD = "RacingContestMultiReward";
};

struct BannerAdControlName {
  static constexpr const char* OFFLINE_EARNING = "OfflineEarning";
  static constexpr const char* SEVEN_SIGN_IN = "SevenSignIn";
  static constexpr const char* SKILL_FULL_LEVEL = "SkillFullLevel";
  static constexpr const char* SCENE_UNLOCK_REWARD = "SceneUnlockReward";
  static constexpr const char* TASK_ACHIEVEMENT = "TaskAchievement";
  static constexpr const char* EXPLORE_REWARD = "ExploreReward";
  static constexpr const char* REWARD_BOX = "RewardBox";
  static constexpr const char* LUCKY_BAG = "LuckyBag";
  static constexpr const char* BANK = "Bank";
  static constexpr const char* BIG_STOMACH_KING = "BigStomachKing";
  static constexpr const char* LEVEL_UP = "LevelUp";
  static constexpr const char* FEATURE_DISH_UNLOCK = "FeatureDishUnlock";
  static constexpr const char* SCENE_UPGRADE = "SceneUpgrade";
  static constexpr const char* START_EXPLORE = "StartExplore";
  static constexpr const char* FEATURE_DISH_UPGRADE = "FeatureDishUpgrade";
  static constexpr const char* HOT_SELL_REWARD = "HotSellReward";
  static constexpr const char* FEATURE_DISH_DETAIL = "FeatureDishDetail";
  static constexpr const char* BIG_STOMACH_KING_DETAIL = "BigStomachKingDetail";
};

struct FullScreenAdControlName {
  static constexpr const char* CLOSE_EXPLORE_REWARD = "CloseExploreReward";
  static constexpr const char* CLOSE_BANK = "CloseBank";
  static constexpr const char* CLOSE_TASK_ACHIEVEMENT = "CloseTaskAchievement";
  static constexpr const char* CLOSE_LEVEL_UP = "CloseLevelUp";
  static constexpr const char* CLOSE_HOT_SELL_DETAIL = "CloseHotSellDetail";
};

struct FullScreenAdMediaType {
  static constexpr const char* VIDEO = "Video";
};

}  // namespace Tamber
