#pragma once

#include "engine/types/fields.h"
#include "framework/names.h"

// Tutorials. The numbers stand in saved records.
namespace Tamber::inline Enum {

// The scripted ones.
ENUMERATION(HardTutorialTypeEnum, BEGINNER, CAR_MODEL, CAR_MODEL_UNLOCK_CAR_NO_MODEL,
            RACING_SCENE_START_CONTEST)
// Where a finger can point.
ENUMERATION(TutorialPositionEnum, NONE, UPGRADE_DISH, UNLOCK_DISH, UPGRADE_TABLE, UNLOCK_TABLE, UPGRADE_CHEF,
            UNLOCK_CHEF, UPGRADE_WAITER, UPGRADE_GUEST, COLLECT_PRAISE, EXPLORE, UNLOCK_AFTER_SELL,
            AFTER_SELL_ACCEPT_ORDER, AFTER_SELL_PICK_PROP, AFTER_SELL_RECEIVE_REWARD, TEST_DRIVE,
            FOLLOW_SUBSCRIPTION, RACING_CONTEST_FAIL_TIP_UPGRADE_CAR = 20, RACING_GAME_EVENT,
            RACING_CONTEST_WIN_TIP_UPGRADE_TROPHY, RACING_CONTEST_FAIL_TIP_UPGRADE_CAR_2)

}  // namespace Tamber::inline Enum
