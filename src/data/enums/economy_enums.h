#pragma once

#include "engine/types/fields.h"
#include "framework/names.h"

// Money, boosts and what opens what. Tables name the members, and saved records number them.
namespace Tamber {

// Why coins came.
ENUMERATION(CoinIncreaseReasonEnum, HOT_SELL_EARNING, HOT_SELL_DOUBLE_EARNING, FINISH_NORMAL_GUEST_ORDER,
            FINISH_BIG_STOMACH_KING_ORDER, LEVEL_UP_REWARD, LUCKY_BAG, ITEM_NOT_ENOUGH, OFFLINE_EARNING,
            OFFLINE_EARNING_DURING_AD, BANK_EXCHANGE, UNLOCK_SCENE_EARNING, PRAISE_BOX, CHEAT, AD_PEOPLE,
            REPUTATION_NEW_STAGE, UNKNOWN)

// Why coins went.
ENUMERATION(CoinReduceReasonEnum, UNLOCK_CHEF, UPGRADE_CHEF, UNLOCK_SMALL_DISH, UPGRADE_SMALL_DISH,
            UPGRADE_GUEST, UPGRADE_OFFLINE_EARNING, UNLOCK_TABLE, UPGRADE_TABLE, UPGRADE_WAITER, UNLOCK_LAND,
            UPGRADE_RACING_CAR, UNKNOWN)

// What the cheapest possible purchase would buy.
ENUMERATION(CheapestCostTypeEnum, UNLOCK_CHEF = 1, UPGRADE_CHEF_LEVEL, UPGRADE_WAITER_LEVEL,
            UNLOCK_SMALL_DISH, UPGRADE_SMALL_DISH_LEVEL, UPGRADE_SMALL_DISH_STAR_LEVEL, UNLOCK_TABLE = 8,
            UPGRADE_TABLE_LEVEL)

// What the showroom before must have reached.
ENUMERATION(SceneUnlockConditionKeyEnum, UNSET, USER_LEVEL, TABLE_LEVEL, DISH_LEVEL, CHEF_LEVEL,
            CHEF_UNLOCK_NUMBER, WAITER_MOVE_SPEED_LEVEL, GUEST_REFRESH_TIME_LEVEL,
            HIGHEST_STORE_SCENE_EARNING)

// What a new showroom brings.
ENUMERATION(SceneUnlockRewardTypeEnum, GUEST, DISH)

ENUMERATION(LandUnlockTypeEnum, COIN = 1, ADVERTISEMENT)

// Boosts of the player: the hundreds name the boost, 1 is a timed and 2 a permanent one.
ENUMERATION(BuffTypeEnum, NONE, DOUBLE_EARN = 101, PERMANENT_DOUBLE_EARN, TREBLE_EARN = 201,
            PERMANENT_TREBLE_EARN, CHEF_SPEED_UP = 301, PERMANENT_CHEF_SPEED_UP, GUEST_LINE_UP_SPEED = 401,
            PERMANENT_GUEST_LINE_UP_SPEED, SKIP_AD = 501, PERMANENT_SKIP_AD)

// Boosts of all showrooms at once; the ids of BUFF_EFFECT items.
ENUMERATION(GlobalBuffTypeEnum, NONE, DOUBLE_EARNING = 1001, SECRETARY)

struct GlobalBuffTypeEnumExtension {
  // None runs only while the game is open.
  static constexpr bool IsOnlineBuff(GlobalBuffTypeEnum) { return false; }
};

}  // namespace Tamber
