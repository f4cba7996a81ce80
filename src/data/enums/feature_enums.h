#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/language_enum.h"

// The side features. Tables name the members, and saved records number them.
namespace Tamber {

ENUMERATION(ActivitySignInIdEnum, SPRING_FESTIVAL = 1)

// The player's answers.
ENUMERATION(GuestTalkChoiceEnum, DISCOUNT, DISH_PLACE_IMMEDIATELY, CHAT, AD_REWARD)
ENUMERATION(GuestTalkStateEnum, CLOSE, COUNT_DOWN, CAN_CREATE, WAIT_TALKING, TALKING)

ENUMERATION(ExploreRewardTypeEnum, BOMB, LOW, MIDDLE, HIGH)
ENUMERATION(ExploreStateEnum, WAITING_ONLINE_TIME, WAITING_EXPLORE, EXPLORING, WAITING_REVIVE, FAILED, FINISH)

ENUMERATION(TestDriveGuestStateEnum, NONE, WAIT_IN_QUEUE, WAIT_TEST_DRIVE, WAIT_RECEIVE_TEST_DRIVE,
            TEST_DRIVING, FINISH_TEST_DRIVE, COMPLETE_TEST_DRIVE)

ENUMERATION(AfterSellCarLaneTypeEnum, REPAIR = 1, WASH)
ENUMERATION(AfterSellGuestStateEnum, WAIT_ACCEPT_ORDER = 1, WAIT_SATISFY_DEMAND, WAIT_FINISH_ORDER,
            FINISH_ORDER, COMPLETE_ORDER)
ENUMERATION(AfterSellLaneUnlockTypeEnum, COIN = 1, AD)

// Those below 1000 lower the reputation, the others raise it.
ENUMERATION(ReputationChangeReasonEnum, GUEST_ANGRY_LEAVE = 1, TEST_DRIVE_GUEST_ANGRY_LEAVE = 11,
            TEST_DRIVE_CHOOSE_WRONG_ITEM, RIGHT_PROTECTION_GUEST_CRY = 21, NORMAL_EXPEL_HARASS_GUEST = 31,
            SERVE_BIG_STOMACH_KING = 1000, TEST_DRIVE_CHOOSE_RIGHT_ITEM = 1012,
            COMFORT_RIGHT_PROTECTION_GUEST = 1021, FINISH_AFTER_SELL_GUEST = 1031)

struct ReputationChangeReasonEnumExtension {
  static constexpr bool IsDecreaseReason(ReputationChangeReasonEnum reason) {
    return static_cast<int>(reason) < 1000;
  }
};

ENUMERATION(ReputationEventTypeEnum, EMERGENCY = 1, SECRET)
ENUMERATION(ReputationStageChangeTypeEnum, UPGRADE = 1, DEGRADE)

// Armatures that exist once for each language.
ENUMERATION(SkeletonArmatureNameEnum, HOT_SELL_FEVER, EXPLORE)

struct SkeletonNameHelper {
  // Throws std::invalid_argument for an unknown armature.
  static std::string GetArmatureName(SkeletonArmatureNameEnum type);
  // explore_zh_CN; UNKNOWN stands for the player's language.
  static std::string GetArmatureNameWithLanguage(SkeletonArmatureNameEnum type,
                                                 LanguageEnum language = LanguageEnum::UNKNOWN);
};

}  // namespace Tamber
