/*
 * Holds the events that tie the showrooms, with their cars, stands, staff and guests, to whatever
 * watches them. Like the other holders, these consist of static inline members, one shared object
 * for each event. Several events put the showroom first and the thing inside it second, both as
 * plain ints, so the order of arguments is a rule the compiler can't check. Some hand over raw
 * pointers, which give the listener no ownership.
 */
#pragma once

#include "app/events/event_types.h"

// Showrooms, their cars, staff and guests.
namespace Tamber {

struct StoreSceneEventHolder {
  static inline GlobalEvent<StoreSceneUnlockEvent> ON_STORE_SCENE_UNLOCK;
  static inline GlobalEvent<StoreSceneEvent> ON_STORE_SCENE_REMOVE;  // its view is gone
  static inline GlobalEvent<StoreSceneEvent> ON_STORE_SCENE_STAY_CHANGE;
  static inline GlobalEvent<StoreSceneEvent> ON_STORE_SCENE_NEWEST_CHANGE;
  // Unlike its neighbours it names no showroom: it carries the kind of condition and an int.
  static inline GlobalEvent<StoreSceneUnlockConditionChange> ON_STORE_SCENE_CONDITION_CHANGE;
  static inline GlobalEvent<StoreSceneEvent> ON_STORE_SCENE_ALL_CONDITION_FINISHED;
};

struct StoreSceneSwitchEventHolder {
  // Hands over the facade itself, not a number as the events of StoreSceneEventHolder do. A
  // listener that keeps the pointer must drop it before the showroom goes.
  static inline GlobalEvent<StoreSceneSwitchEvent> ON_STORE_SCENE_SWITCH;  // the showroom now on screen
  // Uses the alias of the touch ends simply because it carries nothing either.
  static inline GlobalEvent<TouchEndEvent> ON_STORE_SCENE_START_MOVE;
  static inline GlobalEvent<TouchEndEvent> ON_STORE_SCENE_END_MOVE;
  static inline GlobalEvent<TouchEvent> ON_VERTICAL_TOUCH_START;  // where
  static inline GlobalEvent<TouchEvent> ON_HORIZONTAL_TOUCH_START;
  // Each call brings one step, not the whole way: steps of 12 and then -5 mean 7 in all, so a
  // listener that needs the total must add them up.
  static inline GlobalEvent<TouchEvent> ON_VERTICAL_TOUCH_DRAG;  // by how much since the last step
  static inline GlobalEvent<TouchEvent> ON_HORIZONTAL_TOUCH_DRAG;
  // Brings no position, so whoever needs the last one must have kept it from the drags.
  static inline GlobalEvent<TouchEndEvent> ON_VERTICAL_TOUCH_END;
  static inline GlobalEvent<TouchEndEvent> ON_HORIZONTAL_TOUCH_END;
};

struct CarEventHolder {
  // Showroom, then car or rocket.
  static inline GlobalEvent<CarUpgradeEvent> CAR_UPGRADE_EVENT;
  static inline GlobalEvent<CarUnlockEvent> CAR_UNLOCK_EVENT;
  static inline GlobalEvent<RocketLaunchEvent> ROCKET_LAUNCH_EVENT;
  static inline GlobalEvent<RocketUpgradeEvent> ROCKET_UPGRADE_EVENT;
};

struct CarSkinEventHolder {
  // Carries one int, while the change of skin carries two, so one handler can't serve both.
  static inline GlobalEvent<CarSkinUnlockEvent> ON_UNLOCK_CAR_SKIN;
  static inline GlobalEvent<CarSkinUseEvent> ON_CAR_SKIN_CHANGE;  // car, skin
};

struct CarModelEventHolder {
  using CarModelEvent = MulticastEvent<int>;
  using CarModelGroupEvent = MulticastEvent<CarModelGroupIdEnum>;
  using CarModelWindowEvent = MulticastEvent<CarModelDispatchWindow*>;
  static inline GlobalEvent<CarModelEvent> CAR_MODEL_UNLOCK_EVENT;
  static inline GlobalEvent<CarModelEvent> CAR_MODEL_UPGRADE_STAR_EVENT;
  static inline GlobalEvent<CarModelEvent> CAR_MODEL_UPGRADE_LEVEL_EVENT;
  static inline GlobalEvent<CarModelEvent> CAR_MODEL_DISPATCH_CHANGE_EVENT;
  static inline GlobalEvent<CarModelGroupEvent> CAR_MODEL_GROUP_ACTIVE_EVENT;
  // Shares its alias with the events above, but its int is a stand and not a car model.
  static inline GlobalEvent<CarModelEvent> CAR_MODEL_DB_SHOW_EVENT;  // the stand on which one was put
  // A raw pointer to the window, good for use during the call; keeping it needs care, as the
  // window may close.
  static inline GlobalEvent<CarModelWindowEvent> CAR_MODEL_WINDOW_SHOW_EVENT;
};

struct TableEventHolder {
  static inline GlobalEvent<TableEvent> ON_TABLE_UNLOCK;  // showroom, stand
  // Takes three ints where the unlocking takes two, so the two need separate handlers.
  static inline GlobalEvent<TableUpgradeEvent> ON_TABLE_UPGRADE;
};

struct ChefEventHolder {
  // Showroom, then level.
  static inline GlobalEvent<ChefNumUpgradeEvent> CHEF_NUM_UPGRADE_EVENT;
  static inline GlobalEvent<ChefSpeedUpgradeEvent> CHEF_SPEED_UPGRADE_EVENT;
  // The two click events carry neither showroom nor level, unlike the upgrades above.
  static inline GlobalEvent<PlainEvent> CHEF_START_CLICK_TO_SPEED_UP_EVENT;
  static inline GlobalEvent<PlainEvent> CHEF_STOP_CLICK_TO_SPEED_UP_EVENT;
};

// One int only, where the chefs' upgrades carry two.
struct WaiterEvent {
  static inline GlobalEvent<WaiterUpgradeEvent> WAITER_NUM_UPGRADE_EVENT;
  static inline GlobalEvent<WaiterUpgradeEvent> WAITER_SPEED_UPGRADE_EVENT;
};

struct GuestEventHolder {
  static inline GlobalEvent<GuestUpgradeEvent> ON_GUEST_UPGRADE;
  // The state comes with the call, but reading more from the guest takes the definition of Guest.
  static inline GlobalEvent<GuestStateChangeEvent> ON_GUEST_STATE_CHANGE;
  static inline GlobalEvent<SceneDecoratePartUnlockEvent> ON_NEW_SCENE_DECORATE_PART_UNLOCK;
};

struct GuestLineUpEventHolder {
  static inline GlobalEvent<PlainEvent> ON_LINE_UP_GET_CLICK;
};

// The second event is the same for coming and going, so its listener has to look up which it was.
struct SpecialGuestEventHolder {
  static inline GlobalEvent<BigStomachLeaveEvent> BIG_STOMACH_KING_LEAVE;  // true after his meal
  static inline GlobalEvent<PlainEvent> ON_HARASS_GUEST_CHANGE;            // he sits down on a car, or goes
};

}  // namespace Tamber
