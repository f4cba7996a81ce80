/*
 * Numbers the categories, counted events and states of tasks. The inline namespace lets code name
 * them with or without Enum.
 */
#pragma once

#include "engine/types/fields.h"
#include "framework/names.h"

// Tasks and achievements. Tables name the members, and saved records number them.
namespace Tamber::inline Enum {

// Explicit values keep the gaps: GUEST is 5, SCENE 7, BANK 10 and AD 17. A member put in the
// middle would shift those after it up to the next explicit value and change the meaning of saved
// numbers, so new ones belong at the end.
ENUMERATION(TaskAchievementCategoryEnum, CAR = 1, ARENA, CHEF, WAITER, GUEST, SCENE = 7, BANK = 10,
            TASK_ACHIEVEMENT, TEST_DRIVE, AFTER_SELL, EXPLORE, REPUTATION, CAR_MODEL, AD)
// What is counted.
ENUMERATION(TaskAchievementConditionKeyEnum, FINISH_TASK = 1, UPGRADE_CAR_LEVEL, UPGRADE_TABLE_LEVEL,
            UPGRADE_CHEF_LEVEL, UPGRADE_WAITER_LEVEL, UPGRADE_GUEST_LEVEL, UPGRADE_OFFLINE_EARNING_LEVEL,
            SERVE_NORMAL_GUEST = 9, SERVE_BIG_STOMACH_KING = 11, RECEIVE_LUCKY_BAG, UNLOCK_CAR, UNLOCK_SCENE,
            FINISH_TEST_DRIVE = 17, FINISH_AFTER_SELL, FINISH_EXPLORE_NUM, COMFORT_ANGRY_GUEST,
            UPGRADE_CAR_MODEL, COMFORT_RIGHT_PROTECTION_GUEST, UNLOCK_CAR_MODEL, UPGRADE_CAR_MODEL_STAR,
            REPUTATION_STAGE, SELL_CAR_NUM, WATCH_AD_NUM)
ENUMERATION(TaskAchievementStateEnum, UNFINISHED, FINISH, RECEIVED)

}  // namespace Tamber::inline Enum
