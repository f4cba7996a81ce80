#pragma once

#include <functional>
#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

// The features that showrooms open.
namespace Tamber {

ENUMERATION(FunctionTypeEnum, TABLE = 1, SMALL_DISH, CHEF, WAITER, GUEST, HOT_SELLING, TASK_ACHIEVEMENT,
            SIGN_IN, LUCKY_BAG, OFFLINE_EARNING, LARGE_DEMAND_GUEST = 13, FEATURE_DISH = 16, PRAISE_BOX,
            EXPLORE, STORY, TEST_DRIVE, AFTER_SELL, REPUTATION, RIGHT_PROTECTION_GUEST, CAR_MODEL,
            DOUBLE_EARNING_BUFF, HANDBOOK, HARASS_GUEST, SECRETARY, RACING_CAR)

struct FunctionTypeHelper {
  // The language key of the name. Throws std::invalid_argument for a feature without one.
  static std::string GetFunctionNameKey(int functionId);
  static std::string GetFunctionNameKey(FunctionTypeEnum functionTypeEnum);
  // The name in the player's language; throws the same.
  static std::string GetFunctionName(int functionId);
  static std::string GetFunctionName(FunctionTypeEnum functionTypeEnum);

  // Tells the player which showroom opens the feature.
  static void ShowFunctionLock(FunctionTypeEnum functionTypeEnum);
  // Shows a normal toast; given by the window manager.
  static inline std::function<void(const std::string& text)> ShowToast = [](const std::string&) {};
};

}  // namespace Tamber
