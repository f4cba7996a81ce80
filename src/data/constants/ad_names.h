#pragma once

#include "framework/names.h"

// The places that can show advertisements, as tables and saved records name them.
namespace Tamber {

// Watched for a reward.
struct RewardAdControlName {
  static constexpr const char* BIG_STOMACH_KING = "BigStomachKing";
  static constexpr const char* OFFLINE_EARN = "OfflineEarn";
  static constexpr const char* DOUBLE_LEVEL_UP_COIN = "DoubleLevelUpCoin";
  static constexpr const char* DOUBLE_HOT_SELL_EARN = "DoubleHotSellEarn";
  static constexpr const char* EXPLORE_REVIVE = "ExploreRevive";
  static constexpr const char* LUCKY_BAG = "LuckyBag";
  static constexpr const char* COIN_NOT_ENOUGH = "CoinNotEnough";
  static constexpr const char* DOUBLE_UNLOCK_SCENE_REWARD = "DoubleUnlockSceneReward";
  static constexpr const char* DOUBLE_COLLECT_REWARD = "DoubleCollectReward";
  static constexpr const char* GUEST_TALK_REWARD = "GuestTalkReward";
  static constexpr const char* DOUBLE_EXPLORE_REWARD = "DoubleExploreReward";
  static constexpr const char* DOUBLE_BIG_STOMACH_KING_REWARD = "DoubleBigStomachKingReward";
  static constexpr const char* UNLOCK_TABLE = "UnlockTable";
  static constexpr const char* CHEF_BUILD_SPEED_UP = "ChefBuildSpeedUp";
  static constexpr const char* GUEST_REFRESH_SPEED_UP = "GuestRefreshSpeedUp";
  static constexpr const char* RIGHTS_PROTECTION_GUEST_REWARD = "RightsProtectionGuestReward";
  static constexpr const char* ENABLE_DOUBLE_EARNING_BUFF = "EnableDoubleEarningBuff";
  static constexpr const char* ENABLE_SECRETARY_BUFF = "EnableSecretaryBuff";
  static constexpr const char* REPUTATION_EMERGENCY_EVENT = "ReputationEmergencyEvent";
  static constexpr const char* REPUTATION_SECRET_EVENT = "ReputationSecretEvent";
  static constexpr const char* HARASS_GUEST_EVENT = "HarassGuestEvent";
  static constexpr const char* AD_MERCHANT_EVENT = "AdMerchantEvent";
  static constexpr const char* UNLOCK_AFTER_SELL_LANE = "UnlockAfterSellLane";
  static constexpr const char* DOUBLE_TEST_DRIVE_REWARD = "DoubleTestDriveReward";
  static constexpr const char* MULTIPLE_REPUTATION_STAGE_REWARD = "MultipleReputationStageReward";
  static constexpr const char* NOVICE_GIFT_REWARD = "NoviceGiftReward";
  static constexpr const char* UPGRADE_CAR_MODEL_LEVEL = "UpgradeCarModelLevel";
  static constexpr const char* AD_EXPLORE = "AdExplore";
  static constexpr const char* AD_EASTER_EGG = "AdEasterEgg";
  static constexpr const char* AD_EASTER_EGG_TALK = "AdEasterEggTalk";
  static constexpr const char* RACING_CAR_REPAIR = "RacingCarRepair";
  static constexpr const char* RACING_CAR_NORMAL_SUPPORT = "RacingCarNormalSupport";
  static constexpr const char* RACING_CAR_SPECIAL_SUPPORT = "RacingCarSpecialSupport";
  static constexpr const char* RACING_REFRESH_CONTEST = "RacingRefreshContest";
  static constexpr const char* RACING_START_CONTEST_REPAIR = "RacingStartContestRepair";
  static constexpr const char* RACING_CONTEST_MULTI_REWARD = "RacingContestMultiReward";
  static constexpr const char* AD_UNLOCK_NEW_SCENE = "AdUnlockNewScene";
  static constexpr const char* RACING_AD_START_CONTEST = "RacingAdStartContest";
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
  static constexpr const char* RESET_DATA = "ResetData";
  static constexpr const char* USER_DETAIL = "UserDetail";
  static constexpr const char* FEATURE_DISH_UPGRADE = "FeatureDishUpgrade";
  static constexpr const char* TALK_CHOOSE = "TalkChoose";
  static constexpr const char* HOT_SELL_REWARD = "HotSellReward";
  static constexpr const char* FEATURE_DISH_DETAIL = "FeatureDishDetail";
  static constexpr const char* BIG_STOMACH_KING_DETAIL = "BigStomachKingDetail";
};

struct FullScreenAdControlName {
  static constexpr const char* CLOSE_EXPLORE_REWARD = "CloseExploreReward";
  static constexpr const char* CLOSE_EXPLORE_REVIVE = "CloseExploreRevive";
  static constexpr const char* CLOSE_BANK = "CloseBank";
  static constexpr const char* CLOSE_TASK_ACHIEVEMENT = "CloseTaskAchievement";
  static constexpr const char* CLOSE_LEVEL_UP = "CloseLevelUp";
  static constexpr const char* CLOSE_HOT_SELL_DETAIL = "CloseHotSellDetail";
};

struct FullScreenAdMediaType {
  static constexpr const char* VIDEO = "Video";
  static constexpr const char* PICTURE = "Picture";
};

// Advertisement networks.
struct AdPlatformName {
  static constexpr const char* GDT = "gdt";
  static constexpr const char* TOU_TIAO = "toutiao";
};

}  // namespace Tamber
