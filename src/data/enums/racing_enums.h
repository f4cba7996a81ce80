#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

// The racing garage. Tables name the members, and saved records number them.
namespace Tamber {

// How well a button was timed.
ENUMERATION(RacingGradeEnum, BAD, NORMAL, GOOD, PERFECT)
ENUMERATION(RacingCarStateEnum, LOCK, CAN_UNLOCK, UNLOCK, REPAIR)
ENUMERATION(RacingCarUnlockConditionEnum, NONE, TROPHY, AD)
ENUMERATION(RacingEventTypeEnum, RUN = 1, DRIVE)
ENUMERATION(RacingRunEventTypeEnum, START = 1, LOGIC_DO_OVERTAKE, LOGIC_BY_OVERTAKE, LOGIC_NOT_CHANGE, END)
ENUMERATION(RacingDriveEventTypeEnum, NONE, SHIFT, AVOID, ACCELERATION, NITROGEN)

ENUMERATION(RacingAttributeTypeEnum, SPEED = 1, ACCELERATION, WHEEL, STRIKE_POWER)

struct RacingAttributeTypeEnumHelper {
  static std::string GetName(RacingAttributeTypeEnum type);  // a language key
};

ENUMERATION(RacingRoadTypeEnum, HIGHWAY = 1, CROSS_COUNTRY, RACING_ROAD)

struct RacingRoadTypeEnumHelper {
  static std::string GetName(RacingRoadTypeEnum type);  // a language key
};

ENUMERATION(RacingCarPartIdEnum, HANG_SYSTEM = 1, SUPER_ENGINE, TOP_SPEED_TYRE, STEEL_PLATE)

struct RacingCarPartIdEnumUtil {
  static RacingCarPartIdEnum Random();
};

}  // namespace Tamber
