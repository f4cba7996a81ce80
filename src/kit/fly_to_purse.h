#pragma once

#include <functional>

#include "data/enums/item_enums.h"
#include "framework/names.h"

namespace engine {
class Object;
}

namespace Tamber {

// So many coins or diamonds fly from a part of a window to where the player's money is counted, over everything.
void FlyToPurse(ItemTypeEnum type, const Object& from, int icons, std::function<void()> landed = {});

}  // namespace Tamber
