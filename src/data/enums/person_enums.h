#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

// The people of a showroom. Tables name the members, and saved records number them.
namespace Tamber {

ENUMERATION(GuestTypeEnum, SMALL_DISH, BIG_DISH, BIG_STOMACH_KING)
// Visitors stand at the end: they take a seat with something else than a car in mind, and wait for the player.
ENUMERATION(GuestStateEnum, UNSET, LINE_UP, GO_TO_SEAT, WAIT_PLACE_ORDER, WAIT_PLACE_ORDER_ANGRY,
            WAIT_COOK_DISH, WAIT_COOK_DISH_ANGRY, WAIT_SERVE_DISH, EAT_DISH, LEAVE, LEAVE_NO_BUY, NO_BUY,
            TEST_DRIVE, AD_PEOPLE, COLOR_EGG_PEOPLE)
constexpr bool IsVisitor(GuestStateEnum state) { return state >= GuestStateEnum::AD_PEOPLE; }
ENUMERATION(GuestAniEnum, UNSET, WALK, WALK_ANGRY, WALK_HAPPY, ANGRY, HAPPY, STOP, SIT, STAND, EAT, TOUCH_CAR,
            TALK)
// Those that a guest picks from at random.
ENUMERATION(GuestWalkAniEnum, WALK, WALK_ANGRY, WALK_HAPPY)
// What the player can upgrade.
ENUMERATION(GuestAttributeIdEnum, WELCOME_SPEED = 1, WAITING_QUEUE)

ENUMERATION(WaiterTypeEnum, NORMAL, BIG_STOMACH_KING_LEAVE, NORMAL_WAITER_LEAVE, INFORMATION_DESK)
ENUMERATION(WaiterStateEnum, UNSET, IDLE, ORDER, SERVE, CLEAN)
ENUMERATION(WaiterTaskTypeEnum, PlaceOrder, ServeDish, CleanTable)
ENUMERATION(WaiterAniEnum, UNSET, STAND, WALK, ORDER, SERVE, CLEAN, CLEAN1, BOW, TALK, PASSENGER_ONLY)
ENUMERATION(WaiterAttributeIdEnum, MOVE_SPEED = 1, WAITER_NUMBER)

ENUMERATION(ChefStateEnum, Free, ReadyToCook, Cooking, None)
ENUMERATION(ChefAttributeIdEnum, BUILD_SPEED = 1, CHEF_NUMBER)

ENUMERATION(BigStomachKingStateEnum, WAIT_FOR_EMPTY_SEAT, WALK_TO_TARGET_SEAT, WAIT_FOR_DISH, EAT_DISH,
            EAT_COMPLETE_LEAVE)
ENUMERATION(BigStomachKingOrderStateEnum, WaitForEat, Eating, Complete)
ENUMERATION(BigStomachKingAppearReasonEnum, COUNT_DOWN, BUY)
// What came of the wish for a rich guest.
ENUMERATION(BigStomachKingGenResultEnum, SUCCESS, FAIL_NO_AD = 1001, FAIL_HAS_WAITER_TIPS, FAIL_CREATE_FAIL,
            FAIL_ALREADY_HAS, FAIL_STORE_SCENE_PAUSE)

struct BigStomachKingGenResultEnumUtil {
  // The toast after the player called one.
  static std::string GetShowStr(BigStomachKingGenResultEnum resultEnum);
};

}  // namespace Tamber
