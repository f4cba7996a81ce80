#pragma once

#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

// Car models and skins. Tables name the members, and saved records number them.
namespace Tamber {

ENUMERATION(CarModelGroupIdEnum, NONE, A, B, C, D, E, F, G, H, I, J, K, L)

struct CarModelGroupIdEnumExtension {
  static std::string GetGroupNameKey(CarModelGroupIdEnum groupId);
  static std::string GetGroupDescKey(CarModelGroupIdEnum groupId);
};

ENUMERATION(CarModelObtainMethodEnum, EXPLORE = 1, BANK_BUY, HARASS_GUEST, SIGN_IN,
            WX_OFFICIAL_ACCOUNT_SUBSCRIPT, SPRING_FESTIVAL_SIGN_IN)

struct CarModelObtainMethodEnumExtension {
  // Throws std::invalid_argument for an unknown method.
  static std::string GetMethodNameKey(CarModelObtainMethodEnum method);
};

// What a car model does on its stand.
ENUMERATION(CarModelAnimEnum, STAND, SHOW_LOVE)
ENUMERATION(CarSkinUnlockTypeEnum, CAR_VERSION, DIAMOND, AD, CAR_MODEL)

}  // namespace Tamber
