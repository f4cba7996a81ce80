/*
 * Lists the sounds by names from which their file paths are made. Their order matters:
 * AudioClipResMgr takes BAD and everything after it for racing sounds, and AudioMgr takes
 * CAR_LEAVE to SHIP_LEAVE for vehicles. A new sound must therefore stand inside or outside these
 * ranges according to its kind, and its file must follow the naming rule or get an entry of its
 * own in the path table.
 */
#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber::inline Manager {

// Every sound of the game, music included.
ENUMERATION(AudioEffectEnum, NORMAL_CLICK, ATTRIBUTE_UPGRADE, USER_UPGRADE, GET_COIN, GET_DIAMOND, GET_STAR,
            GET_PRAISE, CHEF_CLICK_COMPLETE_DISH, SPRINKLE_FLOWER, BIG_STOMACH_KING_APPEAR,
            FEATURE_DISH_UNLOCK_OR_UPGRADE, FEATURE_DISH_COLLECT_REWARD_BOX_CLICK,
            SCENE_MAP_WALK_TO_NEW_SCENE, SCENE_UPGRADE, UNLOCK_SCENE_SHOW_ITEM, EXPLORE_BOMB, EXPLORE_FAIL,
            REWARD_ITEM_SHOW, REWARD_BUTTON_CLICK, HOT_SELL, BIG_STOMACH_KING_COUNT_DOWN, CHEF_CLICK_SPEED_UP,
            BGM_SCENE_1, BGM_SCENE_2, TRUNK_LEAVE_1, TRUNK_LEAVE_2, CAR_LEAVE, TANK_LEAVE, TRAIN_LEAVE,
            FLY_LEAVE, SHIP_LEAVE, TEST_DRIVE_CHOOSE, TEST_DRIVE_RUN, AFTER_SELL_REPAIR, AFTER_SELL_WASH,
            AFTER_SELL_PICK_ITEM, AFTER_SELL_MOVE_CAR, COW_EFFECT, LAUNCH_ROCKET, BAD, GOOD, PERFECT,
            COUNT_DOWN, RACING_GAME_BGM, RACING_SCENE_BGM, AVOID, SHIFT, SPEED_UP, NITROGEN_SPEED_UP)

struct AudioEffectEnumUtil {
  static AudioEffectEnum GetEnumByBgmIndex(int index);  // the showroom tracks, from 1
  static std::string GetName(AudioEffectEnum audioEffectEnum);
};

}  // namespace Tamber::inline Manager
