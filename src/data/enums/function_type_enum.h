#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

// The features that showrooms open.
namespace Tamber::inline Enum {

ENUMERATION(FunctionTypeEnum, TABLE = 1, SMALL_DISH, CHEF, WAITER, GUEST, HOT_SELLING, TASK_ACHIEVEMENT,
            SIGN_IN, LUCKY_BAG, OFFLINE_EARNING, LARGE_DEMAND_GUEST = 13, FEATURE_DISH = 16, PRAISE_BOX,
            EXPLORE, STORY, TEST_DRIVE, AFTER_SELL, REPUTATION, RIGHT_PROTECTION_GUEST, CAR_MODEL,
            DOUBLE_EARNING_BUFF, HANDBOOK, HARASS_GUEST, SECRETARY, RACING_CAR)

struct FunctionTypeHelper {
  // The language key of the name. Throws std::invalid_argument for a feature without one.
  static std::string GetFunctionNameKey(int functionId);
  static std::string GetFunctionNameKey(FunctionTypeEnum functionTypeEnum);
};

}  // namespace Tamber::inline Enum
