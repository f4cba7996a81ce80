#pragma once

#include "engine/types/fields.h"
#include "framework/names.h"

// What can be given, paid and shown as a reward. Tables name the members, and saved records number them.
namespace Tamber {

// What an item is; its id then says which one.
ENUMERATION(ItemTypeEnum, COIN, DIAMOND, CAR = 3, EMPTY_PLATE = 5, SCENE_STAR, SCENE_PRAISE, GUEST = 10,
            FUNCTION, CAR_MODEL = 13, TEST_DRIVE_ROAD, TEST_DRIVE_PROP, CAR_SKIN, VIP = 20,
            AFTER_SELL_REPAIR_PROP, AFTER_SELL_WASH_PROP, COIN_SCENE_EARNING_MINUTE = 25, EXPLORE_BOMB = 31,
            RACING_CAR, RACING_TROPHY, RACING_CAR_PART = 36, BAG = 50, BUFF_EFFECT = 101)

// Two items of these kinds are the same thing only when their ids are equal, too.
constexpr bool HasIdentity(ItemTypeEnum type) {
  switch (type) {
    case ItemTypeEnum::CAR:
    case ItemTypeEnum::CAR_MODEL:
    case ItemTypeEnum::CAR_SKIN:
    case ItemTypeEnum::AFTER_SELL_REPAIR_PROP:
    case ItemTypeEnum::AFTER_SELL_WASH_PROP:
    case ItemTypeEnum::RACING_CAR:
    case ItemTypeEnum::RACING_TROPHY:
    case ItemTypeEnum::RACING_CAR_PART:
    case ItemTypeEnum::BUFF_EFFECT:
      return true;
    default:
      return false;
  }
}

// The steps of a reward window.
ENUMERATION(RewardShowEnum, PREPARE, PREPARE_SHOWING, SHOWING, SHOW_END, FINISHED, CLOSING)

// How big an effect a payment deserves.
ENUMERATION(EffectEnum, LITTLE = 1, SOME, MANY)

}  // namespace Tamber
