/*
 * Names the argument lists of the game's events, so that the holders, whoever raises an event and
 * its listeners agree on what is handed over. The aliases are no types of their own:
 * AfterSellLaneEvent, HourChangeEvent and RefreshEvent are all MulticastEvent<int>, so the
 * compiler doesn't notice when one stands in for another. What an int means is therefore settled
 * by the event that uses it. The game's own enums and classes are merely declared, so a listener
 * that looks inside one has to include its definition.
 */
#pragma once

#include <memory>

#include "engine/types/geometry.h"
#include "engine/types/global_event.h"
#include "engine/types/multicast_event.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace Quillon {
// Has to be declared in its own namespace; inside Tamber this line would create a second,
// unrelated class.
class WindowBase;
}

namespace Tamber {
// The fixed underlying type makes these enums complete here, so events can pass them by value. The
// definitions must use int too, and naming an enumerator still takes their headers.
enum class CarModelGroupIdEnum : int;
// Handed over by both pause and resume, so a listener can match the two; resume adds the length as
// 64-bit milliseconds.
enum class GamePauseEnum : int;
enum class GlobalBuffTypeEnum : int;
enum class GuestStateEnum : int;
enum class RacingCarStateEnum : int;
enum class SceneDecoratePartEnum : int;
enum class SceneTypeEnum : int;
// Comes first in its event, before the int, while the car state and the decoration part come
// second.
enum class SceneUnlockConditionKeyEnum : int;
// Travels as a const reference, so a listener that needs it after the call must copy it.
struct BuffData;
// Travels in a shared_ptr, which allows an incomplete type; a listener keeps the order alive by
// copying the pointer.
struct OrderData;
struct WaiterTask;
class CarModelDispatchWindow;
// Handed over as a raw pointer, which keeps nobody alive.
class Guest;
class StoreSceneFacade;
}  // namespace Tamber

// What the game's events tell their listeners. The events themselves stand in the holders beside this file;
// some kinds also serve the private events of each showroom.
namespace Tamber {

using PlainEvent = MulticastEvent<>;
using AdControlEvent = MulticastEvent<>;
using AdPlatformEvent = MulticastEvent<>;
using ExploreEvent = MulticastEvent<>;
using LuckyBagEvent = MulticastEvent<>;
using PraiseEvent = MulticastEvent<>;
using RacingContestEvent = MulticastEvent<>;
using RacingSupportEvent = MulticastEvent<>;
using TaskRefreshEvent = MulticastEvent<>;
using TestDriveEvent = MulticastEvent<>;
using TimeFilterEvent = MulticastEvent<>;
using TouchEndEvent = MulticastEvent<>;
using UpgradeBtnEvent = MulticastEvent<>;
using UserNoParamEvent = MulticastEvent<>;

using AfterSellGuestEvent = MulticastEvent<int>;
using AfterSellLaneEvent = MulticastEvent<int>;
using CarSkinUnlockEvent = MulticastEvent<int>;
using ChefNumUpgradeEventInFacade = MulticastEvent<int>;
using ChefSpeedUpgradeEventInFacade = MulticastEvent<int>;
using EasterEggEvent = MulticastEvent<int>;
using GuestUpgradeEvent = MulticastEvent<int>;
using HourChangeEvent = MulticastEvent<int>;
using NumberEvent = MulticastEvent<int>;
using RacingTrophyEvent = MulticastEvent<int>;
using RefreshEvent = MulticastEvent<int>;
using StoreSceneEvent = MulticastEvent<int>;
using StoreSceneUnlockEvent = MulticastEvent<int>;
using TableEventInFacade = MulticastEvent<int>;
using TaskAchievementEvent = MulticastEvent<int>;
using UserEvent = MulticastEvent<int>;
using WaiterUpgradeEvent = MulticastEvent<int>;

using UserDiamondEventLong = MulticastEvent<std::int64_t>;
using BigStomachLeaveEvent = MulticastEvent<bool>;
using VipStateChangeEvent = MulticastEvent<bool>;
using UserCoinChangeEvent = MulticastEvent<BigNumber>;
using UserExpEvent = MulticastEvent<BigNumber>;
using AfterSellWindowTutorialEvent = MulticastEvent<Vec2>;
using TouchEvent = MulticastEvent<Vec2>;
using PraisePosEvent = MulticastEvent<Vec3>;

using GamePauseEvent = MulticastEvent<GamePauseEnum>;
using GameResumeEvent = MulticastEvent<GamePauseEnum, std::int64_t>;
using GlobalBuffEvent = MulticastEvent<GlobalBuffTypeEnum>;
using SceneSwitchEvent = MulticastEvent<SceneTypeEnum>;
using BuffEvent = MulticastEvent<const BuffData&>;
using OrderEvent = MulticastEvent<const std::shared_ptr<OrderData>&>;
using WaiterTaskEvent = MulticastEvent<const std::shared_ptr<WaiterTask>&>;
using StoreSceneSwitchEvent = MulticastEvent<StoreSceneFacade*>;
using WindowBaseEvent = MulticastEvent<WindowBase*>;

using CarSkinUseEvent = MulticastEvent<int, int>;
using CarUnlockEvent = MulticastEvent<int, int>;
using CarUpgradeEvent = MulticastEvent<int, int>;
using ChefNumUpgradeEvent = MulticastEvent<int, int>;
using ChefSpeedUpgradeEvent = MulticastEvent<int, int>;
using EasterEggClueEvent = MulticastEvent<int, int>;
using RocketLaunchEvent = MulticastEvent<int, int>;
using RocketUpgradeEvent = MulticastEvent<int, int>;
using TableEvent = MulticastEvent<int, int>;
using TableUpgradeEventInFacade = MulticastEvent<int, int>;
using TableUpgradeEvent = MulticastEvent<int, int, int>;
using RacingCarEvent = MulticastEvent<int, RacingCarStateEnum>;
using SceneDecoratePartUnlockEvent = MulticastEvent<int, SceneDecoratePartEnum>;
using StoreSceneUnlockConditionChange = MulticastEvent<SceneUnlockConditionKeyEnum, int>;
using GuestStateChangeEvent = MulticastEvent<Guest*, GuestStateEnum>;

}  // namespace Tamber
