/*
 * Holds the events through which the side features and the rest of the game reach each other
 * without including each other's headers. The members are static and inline, so all source files
 * share one object for each event and no holder is ever created. Many of these events carry no
 * arguments: they say that something changed, and the listener has to fetch the new state itself.
 * Where an int or a position is handed over, the alias fixes the type but not the meaning.
 */
#pragma once

#include "app/events/event_types.h"

// The side features.
namespace Tamber {

// TASK_REFRESH carries nothing, the other six one int each. Tasks and achievements share an alias,
// so a handler registered with the wrong one of the two still compiles.
struct TaskAchievementHolder {
  static inline GlobalEvent<TaskRefreshEvent> TASK_REFRESH;
  static inline GlobalEvent<TaskAchievementEvent> TASK_PROGRESS_INCREASE;
  static inline GlobalEvent<TaskAchievementEvent> TASK_FINISH;
  static inline GlobalEvent<TaskAchievementEvent> RECEIVED_TASK_REWARD;
  static inline GlobalEvent<TaskAchievementEvent> ACHIEVEMENT_PROGRESS_INCREASE;
  static inline GlobalEvent<TaskAchievementEvent> ACHIEVEMENT_FINISH;
  static inline GlobalEvent<TaskAchievementEvent> RECEIVED_ACHIEVEMENT_REWARD;
};

// Neither event says which lesson is meant. A listener to the hard tutorial's event can't tell
// beginning from end by the call and has to ask, for instance through gameViews.isInHardTutorial.
struct TutorialEventHolder {
  using HardTutorialStateChangeEvent = MulticastEvent<>;
  // A lesson begins or is done.
  static inline GlobalEvent<HardTutorialStateChangeEvent> ON_HARD_TUTORIAL_STATE_CHANGE;
  static inline GlobalEvent<PlainEvent> ON_SOFT_TUTORIAL_FINISH;
};

// None of these hands over a value, not even the change of time.
struct ExploreEventHolder {
  static inline GlobalEvent<ExploreEvent> ON_TIME_CHANGE;
  static inline GlobalEvent<ExploreEvent> ON_EXPLORE_BTN_CLICK;
  static inline GlobalEvent<ExploreEvent> ON_CAN_EXPLORE;
  static inline GlobalEvent<ExploreEvent> ON_EXPLORE_FINISH;
};

// No guest is handed over, so a listener can't tell from the call which one came or left.
struct TestDriveEventHolder {
  static inline GlobalEvent<TestDriveEvent> CREATE_NEW_GUEST;
  static inline GlobalEvent<TestDriveEvent> GUEST_LEAVE;
  static inline GlobalEvent<TestDriveEvent> GUEST_FINISH_TEST_DRIVE;
};

// Three shapes meet here: the button's click carries nothing, the tutorial's clicks a position,
// the lane and guest events an int.
struct AfterSellEventHolder {
  static inline GlobalEvent<PlainEvent> ON_AFTER_SELL_BTN_CLICK;
  // Where the tutorial's finger points.
  static inline GlobalEvent<AfterSellWindowTutorialEvent> ON_AFTER_SELL_ACCEPT_GUEST_CLICK;
  static inline GlobalEvent<AfterSellWindowTutorialEvent> ON_AFTER_SELL_PICK_PROP_CLICK;
  static inline GlobalEvent<AfterSellWindowTutorialEvent> ON_AFTER_SELL_RECEIVE_REWARD_CLICK;
  static inline GlobalEvent<AfterSellLaneEvent> UNLOCK_LANE;
  static inline GlobalEvent<AfterSellLaneEvent> UPGRADE_LANE;
  static inline GlobalEvent<AfterSellGuestEvent> APPEAR_NEW_GUEST;  // on that lane
  static inline GlobalEvent<AfterSellGuestEvent> ACCEPT_GUEST_ORDER;
  static inline GlobalEvent<AfterSellGuestEvent> START_GUEST_ORDER;
  static inline GlobalEvent<AfterSellGuestEvent> FINISH_GUEST_ORDER;
};

struct EasterEggEventHolder {
  // Both numbers are plain ints, so swapping them compiles; keep the order for both clue events.
  static inline GlobalEvent<EasterEggClueEvent> ON_HINT_CLUE;  // egg, clue
  static inline GlobalEvent<EasterEggClueEvent> ON_FINISH_CLUE;
  // The int is an amount here, so a handler written for an egg's number doesn't fit, although the
  // type would allow it.
  static inline GlobalEvent<EasterEggEvent> ON_CHANGE_EASTER_EGG_NORMAL_HAMMER;  // hammers left
  static inline GlobalEvent<EasterEggEvent> ON_RECEIVE_EASTER_EGG;
  static inline GlobalEvent<EasterEggEvent> ON_FINISH_EASTER_EGG;
};

struct CollectEventHolder {
  static inline GlobalEvent<PlainEvent> COLLECT_REWARD_RECEIVE_EVENT;
  static inline GlobalEvent<PlainEvent> COLLECT_REACH_EVENT;
};

struct RacingCarEventHolder {
  // Listeners that compare the state with an enumerator need the enum's full definition, which
  // this header doesn't bring in.
  static inline GlobalEvent<RacingCarEvent> ON_STATE_CHANGE;
};

struct RacingContestEventHolder {
  static inline GlobalEvent<RacingContestEvent> ON_RECOVER_CONTEST_NUM;
  static inline GlobalEvent<RacingContestEvent> ON_REFRESH_CONTEST_LIST;
  static inline GlobalEvent<RacingContestEvent> ON_CONTEST_FINISH;
};

struct RacingSupportEventHolder {
  static inline GlobalEvent<RacingSupportEvent> ON_RECEIVE_NORMAL_SUPPORT;
};

struct RacingTrophyEventHolder {
  // Both trophy events carry a single int, one about the number and one about the level, so they
  // are easily confused.
  static inline GlobalEvent<RacingTrophyEvent> ON_CHANGE_RACING_TROPHY_NUM;
  static inline GlobalEvent<RacingTrophyEvent> ON_UPGRADE_RACING_TROPHY_LEVEL;
};

}  // namespace Tamber
