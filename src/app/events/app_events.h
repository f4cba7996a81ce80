#pragma once

#include "app/events/event_types.h"

// The clock, the windows and the home screen around the showrooms.
namespace Tamber {

struct RefreshEventHolder {
  // Each second, with the milliseconds that have passed; data holders hear of it before views do.
  static inline GlobalEvent<RefreshEvent> ON_MAIN_REFRESH_DATA;
  static inline GlobalEvent<RefreshEvent> ON_MAIN_REFRESH_UI;
  static inline GlobalEvent<RefreshEvent> ON_COUNT_DOWN_REFRESH_DATA;
  static inline GlobalEvent<RefreshEvent> ON_COUNT_DOWN_REFRESH_UI;
  static inline GlobalEvent<RefreshEvent> ON_SAVE_DATA_REFRESH_DATA;
  static inline GlobalEvent<RefreshEvent> ON_SAVE_DATA_REFRESH_UI;
  static inline GlobalEvent<PlainEvent> ON_GAME_PAUSE;   // the application went to the background
  static inline GlobalEvent<PlainEvent> ON_GAME_RESUME;  // it is back and has caught up
  static inline GlobalEvent<PlainEvent> ON_REACH_SVR_SAVE_TARGET_SPACE_FRAME;  // the next service may save
};

struct TimeFilterEventHolder {
  static inline GlobalEvent<HourChangeEvent> ON_HOUR_CHANGE;  // the new hour, 0 to 23
  static inline GlobalEvent<TimeFilterEvent> ON_DAY_CHANGE;
  static inline GlobalEvent<GamePauseEvent> ON_GAME_PAUSE;    // game time stands still
  static inline GlobalEvent<GameResumeEvent> ON_GAME_RESUME;  // and for how many milliseconds it did
};

struct WindowEventHolder {
  static inline GlobalEvent<WindowBaseEvent> WINDOW_OPEN;  // it has fully appeared
  static inline GlobalEvent<WindowBaseEvent> WINDOW_CLOSE;
  static inline GlobalEvent<PlainEvent> USER_LEVEL_UP_WINDOW_CLOSE;
  static inline GlobalEvent<PlainEvent> ALL_WINDOW_CLOSE;
};

struct EffectEventHolder {
  static inline GlobalEvent<PlainEvent> ALL_EFFECT_END;
};

struct SceneSwitchEventHolder {
  static inline GlobalEvent<SceneSwitchEvent> ON_SCENE_SWITCH;  // between showrooms and racing garage
};

struct LeftMenuButtonCollectionEvent {
  static inline GlobalEvent<PlainEvent> MENU_FOLD_IN;
  static inline GlobalEvent<PlainEvent> MENU_FOLD_OUT;
  static inline GlobalEvent<PlainEvent> MENU_FOLD_SHOW_BTN_CHANGE;
};

struct HomeRacingButtonEventHolder {
  static inline GlobalEvent<PlainEvent> ON_RED_DOT_STATE_CHANGE;
  static inline GlobalEvent<PlainEvent> ON_CONTEST_BTN_CLICK;
};

// Of the waiter's offers to watch an advertisement for a boost. Nobody makes them yet, so nobody raises these.
struct WaiterAdTipsEventHolder {
  static inline GlobalEvent<PlainEvent> ON_GUEST_LINE_UP_CLICK_CANCEL;
  static inline GlobalEvent<PlainEvent> ON_CHEF_AD_SUCCESS;
  static inline GlobalEvent<PlainEvent> ON_LINE_UP_AD_SUCCESS;
};

}  // namespace Tamber
