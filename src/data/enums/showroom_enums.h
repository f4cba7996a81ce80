#pragma once

#include <string>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

// Stands, cars, orders and decorations of a showroom. Tables name the members, and saved records number them.
namespace Tamber {

ENUMERATION(SeatStateEnum, CLEAN, HAD_DISH, NEXT_DISH, DIRTY)
ENUMERATION(OrderStateEnum, WAIT_FOR_PLACE_ORDER, WAIT_FOR_PROCESS_BY_CHEF, COOKING, WAIT_FOR_SERVE_DISH,
            EATING, ORDER_FINISH)
// A work desk of the kitchen.
ENUMERATION(BbqTableEnum, IDLE, NORMAL_COOKING, SPEED_UP_COOKING)

// The shape of a car's display stand.
ENUMERATION(ArenaTypeEnum, BOARD_ARENA = 1, BIG_CIRCLE_ARENA, CIRCLE_ARENA = 4, WAR_ARENA = 6, WAR_ARENA_LONG,
            FLY_ARENA, FLY_ARENA_LONG, TRACK_ARENA_ONE, TRACK_ARENA_TWO, TRACK_ARENA_THREE, SHIP_ARENA_SMALL,
            SHIP_ARENA_BIG, SHIP_ARENA_MIDDLE, ROCKET_ARENA)
ENUMERATION(CarTypeEnum, NORMAL, ROCKET)
ENUMERATION(CarSizeTypeEnum, SMALL = 1, BIG)

ENUMERATION(SceneDecoratePartEnum, LINE_UP_CARPET = 1, GUEST_LEAVE_CARPET, BIG_STOMACH_KING_CARPET,
            ROAD_CARPET, ARCH, WELCOME_BALLOON_PEOPLE, GUEST_WAITER, BIG_STOMACH_KING_WAITER)

// What raises the profit.
ENUMERATION(AttributeIdEnum, NORMAL_DISH_PROFIT, A_FEATURE_DISH_PROFIT, B_FEATURE_DISH_PROFIT,
            C_FEATURE_DISH_PROFIT, D_FEATURE_DISH_PROFIT, FEATURE_DISH_APPEAR = 10)
ENUMERATION(OfflineEarningAttributeIdEnum, EARNING_PERCENT = 1, EARNING_TIME)
ENUMERATION(FeatureDishCollectStateEnum, UNREACHED, REACHED, RECEIVED)
ENUMERATION(SeedStateEnum, GROW = 1, RIPE)

// A to D are the featured cars.
ENUMERATION(DishCategoryEnum, NORMAL, A, B, C, D)

struct DishCategoryEnumHelper {
  static const std::vector<DishCategoryEnum> FEATURE_DISH_CATEGORY_ENUM_LIST;

  static std::string GetDishCategoryName(DishCategoryEnum dishCategory);  // a language key
  static const std::vector<DishCategoryEnum>& GetAllFeatureDishCategory() {
    return FEATURE_DISH_CATEGORY_ENUM_LIST;
  }
  static AttributeIdEnum TransDishCategoryEnumToAttributeIdEnum(DishCategoryEnum dishCategory);
};

}  // namespace Tamber
