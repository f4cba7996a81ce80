#pragma once

#include "engine/types/fields.h"
#include "framework/names.h"

// Enumerations about the application around the game.
namespace Tamber {

// Why the game clock stands still.
ENUMERATION(GamePauseEnum, DEFAULT, AD, ENGINE)

ENUMERATION(GameVersionUpgradeTypeEnum, NONE, IN_APP_DOWNLOAD, BROWSER_DOWNLOAD, APPLE_APP_STORE)

// When a reminder is due.
ENUMERATION(PushTypeEnum, DAILY_REPEAT, NEW_USER_ONCE, OFFLINE_ONCE)

// The unit of a timed task.
ENUMERATION(PeTimeEnum, MILLISECOND, SECOND, MINUTE, HOUR, DAY)

// What the home camera looks at.
ENUMERATION(SceneTypeEnum, STORE_SCENE, RACING_SCENE)

ENUMERATION(SceneDragHorizontalLockEnum, UNLOCK, LOCK_ALL)

ENUMERATION(SceneDragVerticalLockEnum, UNLOCK, LOCK_ALL)

ENUMERATION(SpecialTextureEnum, NORMAL_FEATURE_DISH_BG, NEW_FEATURE_DISH_BG)

}  // namespace Tamber
