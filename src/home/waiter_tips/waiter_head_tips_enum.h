#pragma once

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber {

// What the waiter says who leans into the picture: what would help, or what an advertisement would bring.
ENUMERATION(WaiterHeadTipsEnum, NONE, WAITER_LEVEL_UP, CHEF_LEVEL_UP, GUEST_LINE_UP_LEVEL_UP, CHEF_AD,
            LINE_UP_AD, SECRETARY_AD)

struct WaiterHeadTipsEnumHelper {
  // Whether he offers a boost for an advertisement. The secretary doesn't count.
  static constexpr bool CheckIsAdTips(WaiterHeadTipsEnum type) {
    return type == WaiterHeadTipsEnum::CHEF_AD || type == WaiterHeadTipsEnum::LINE_UP_AD;
  }
};

}  // namespace Tamber
