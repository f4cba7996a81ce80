#pragma once

#include <string_view>

#include "framework/names.h"

// The places that can show advertisements, as tables, templates and saved records name them.
namespace Tamber {

// Watched to the end for what stands beside it.
struct RewardAdControlName {
  static constexpr auto BIG_STOMACH_KING = "BigStomachKing";         // calls the rich guest
  static constexpr auto OFFLINE_EARN = "OfflineEarn";                // earnings of an absence, times three
  static constexpr auto DOUBLE_LEVEL_UP_COIN = "DoubleLevelUpCoin";  // coins of a new level, times five
  static constexpr auto DOUBLE_HOT_SELL_EARN = "DoubleHotSellEarn";  // earnings of a fever
  static constexpr auto EXPLORE_REVIVE = "ExploreRevive";            // a walk goes on after a bomb
  static constexpr auto LUCKY_BAG = "LuckyBag";
  static constexpr auto COIN_NOT_ENOUGH = "CoinNotEnough";  // coins for who runs short of them
  static constexpr auto DOUBLE_UNLOCK_SCENE_REWARD = "DoubleUnlockSceneReward";  // of a new showroom
  static constexpr auto DOUBLE_COLLECT_REWARD = "DoubleCollectReward";           // of a new car
  static constexpr auto GUEST_TALK_REWARD = "GuestTalkReward";
  static constexpr auto DOUBLE_EXPLORE_REWARD = "DoubleExploreReward";                   // of a walk
  static constexpr auto DOUBLE_BIG_STOMACH_KING_REWARD = "DoubleBigStomachKingReward";   // of the rich guest
  static constexpr auto UNLOCK_TABLE = "UnlockTable";                                    // a display stand
  static constexpr auto CHEF_BUILD_SPEED_UP = "ChefBuildSpeedUp";                        // faster engineers
  static constexpr auto GUEST_REFRESH_SPEED_UP = "GuestRefreshSpeedUp";                  // more guests
  static constexpr auto RIGHTS_PROTECTION_GUEST_REWARD = "RightsProtectionGuestReward";  // who complains
  static constexpr auto ENABLE_DOUBLE_EARNING_BUFF = "EnableDoubleEarningBuff";
  static constexpr auto ENABLE_SECRETARY_BUFF = "EnableSecretaryBuff";
  static constexpr auto REPUTATION_EMERGENCY_EVENT = "ReputationEmergencyEvent";  // settles it
  static constexpr auto REPUTATION_SECRET_EVENT = "ReputationSecretEvent";        // takes its chance
  static constexpr auto HARASS_GUEST_EVENT = "HarassGuestEvent";  // he leaves the car that he occupies
  static constexpr auto AD_MERCHANT_EVENT = "AdMerchantEvent";    // his offer
  static constexpr auto UNLOCK_AFTER_SELL_LANE = "UnlockAfterSellLane";
  static constexpr auto DOUBLE_TEST_DRIVE_REWARD = "DoubleTestDriveReward";
  static constexpr auto MULTIPLE_REPUTATION_STAGE_REWARD = "MultipleReputationStageReward";
  static constexpr auto NOVICE_GIFT_REWARD = "NoviceGiftReward";  // for new players
  static constexpr auto UPGRADE_CAR_MODEL_LEVEL = "UpgradeCarModelLevel";
  static constexpr auto AD_EXPLORE = "AdExplore";                                // one more walk
  static constexpr auto AD_EASTER_EGG = "AdEasterEgg";                           // a hint to a clue
  static constexpr auto AD_EASTER_EGG_TALK = "AdEasterEggTalk";                  // the right answer
  static constexpr auto RACING_CAR_REPAIR = "RacingCarRepair";                   // at once
  static constexpr auto RACING_CAR_NORMAL_SUPPORT = "RacingCarNormalSupport";    // some parts
  static constexpr auto RACING_CAR_SPECIAL_SUPPORT = "RacingCarSpecialSupport";  // many parts of one's choice
  static constexpr auto RACING_REFRESH_CONTEST = "RacingRefreshContest";         // another race
  static constexpr auto RACING_START_CONTEST_REPAIR = "RacingStartContestRepair";  // just before it
  static constexpr auto RACING_CONTEST_MULTI_REWARD = "RacingContestMultiReward";
  static constexpr auto AD_UNLOCK_NEW_SCENE = "AdUnlockNewScene";          // a condition of a new showroom
  static constexpr auto RACING_AD_START_CONTEST = "RacingAdStartContest";  // one more race

  static constexpr bool IsKnown(std::string_view name) {
    return IsOneOf(name, BIG_STOMACH_KING, OFFLINE_EARN, DOUBLE_LEVEL_UP_COIN, DOUBLE_HOT_SELL_EARN,
                   EXPLORE_REVIVE, LUCKY_BAG, COIN_NOT_ENOUGH, DOUBLE_UNLOCK_SCENE_REWARD,
                   DOUBLE_COLLECT_REWARD, GUEST_TALK_REWARD, DOUBLE_EXPLORE_REWARD,
                   DOUBLE_BIG_STOMACH_KING_REWARD, UNLOCK_TABLE, CHEF_BUILD_SPEED_UP, GUEST_REFRESH_SPEED_UP,
                   RIGHTS_PROTECTION_GUEST_REWARD, ENABLE_DOUBLE_EARNING_BUFF, ENABLE_SECRETARY_BUFF,
                   REPUTATION_EMERGENCY_EVENT, REPUTATION_SECRET_EVENT, HARASS_GUEST_EVENT, AD_MERCHANT_EVENT,
                   UNLOCK_AFTER_SELL_LANE, DOUBLE_TEST_DRIVE_REWARD, MULTIPLE_REPUTATION_STAGE_REWARD,
                   NOVICE_GIFT_REWARD, UPGRADE_CAR_MODEL_LEVEL, AD_EXPLORE, AD_EASTER_EGG, AD_EASTER_EGG_TALK,
                   RACING_CAR_REPAIR, RACING_CAR_NORMAL_SUPPORT, RACING_CAR_SPECIAL_SUPPORT,
                   RACING_REFRESH_CONTEST, RACING_START_CONTEST_REPAIR, RACING_CONTEST_MULTI_REWARD,
                   AD_UNLOCK_NEW_SCENE, RACING_AD_START_CONTEST);
  }

 private:
  static constexpr bool IsOneOf(std::string_view name, auto... others) { return ((name == others) || ...); }
};

// Shown at the edge of a window while it is open.
struct BannerAdControlName {
  static constexpr auto OFFLINE_EARNING = "OfflineEarning";
  static constexpr auto SEVEN_SIGN_IN = "SevenSignIn";
  static constexpr auto SKILL_FULL_LEVEL = "SkillFullLevel";
  static constexpr auto SCENE_UNLOCK_REWARD = "SceneUnlockReward";
  static constexpr auto TASK_ACHIEVEMENT = "TaskAchievement";
  static constexpr auto EXPLORE_REWARD = "ExploreReward";
  static constexpr auto REWARD_BOX = "RewardBox";
  static constexpr auto LUCKY_BAG = "LuckyBag";
  static constexpr auto BANK = "Bank";
  static constexpr auto BIG_STOMACH_KING = "BigStomachKing";
  static constexpr auto LEVEL_UP = "LevelUp";
  static constexpr auto FEATURE_DISH_UNLOCK = "FeatureDishUnlock";
  static constexpr auto SCENE_UPGRADE = "SceneUpgrade";
  static constexpr auto START_EXPLORE = "StartExplore";
  static constexpr auto RESET_DATA = "ResetData";
  static constexpr auto USER_DETAIL = "UserDetail";
  static constexpr auto FEATURE_DISH_UPGRADE = "FeatureDishUpgrade";
  static constexpr auto TALK_CHOOSE = "TalkChoose";
  static constexpr auto HOT_SELL_REWARD = "HotSellReward";
  static constexpr auto FEATURE_DISH_DETAIL = "FeatureDishDetail";
  static constexpr auto BIG_STOMACH_KING_DETAIL = "BigStomachKingDetail";
};

// Shown over the whole screen when a window closes.
struct FullScreenAdControlName {
  static constexpr auto CLOSE_EXPLORE_REWARD = "CloseExploreReward";
  static constexpr auto CLOSE_EXPLORE_REVIVE = "CloseExploreRevive";
  static constexpr auto CLOSE_BANK = "CloseBank";
  static constexpr auto CLOSE_TASK_ACHIEVEMENT = "CloseTaskAchievement";
  static constexpr auto CLOSE_LEVEL_UP = "CloseLevelUp";
  static constexpr auto CLOSE_HOT_SELL_DETAIL = "CloseHotSellDetail";
};

// What it shows there.
struct FullScreenAdMediaType {
  static constexpr auto VIDEO = "Video";
  static constexpr auto PICTURE = "Picture";
};

// The networks that deliver them.
struct AdPlatformName {
  static constexpr auto GDT = "gdt";
  static constexpr auto TOU_TIAO = "toutiao";
};

}  // namespace Tamber
