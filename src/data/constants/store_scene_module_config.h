#pragma once

namespace Tamber {

// The showrooms, one above the other. Lengths are in world units, ids count from 1.
struct StoreSceneModuleConfig {
  static constexpr int SCENE_MAX_COUNT = 10;
  static constexpr float SCENE_BG_WEIGHT = 7.5f;          // its width
  static constexpr float SCENE_BG_HEIGHT = 18.636799f;    // showroom n begins at (n - 1) times this
  static constexpr float SCENE_DESTROY_INTERVAL = 10.0f;  // seconds out of view until one is taken down
  static constexpr int TRAIN_SCENE_ID = 7;
  static constexpr int PLANE_SCENE_ID = 8;
  static constexpr int SHIP_SCENE_ID = 9;
  static constexpr int ROCKET_SCENE_ID = 10;
  static constexpr int SCENE_UNLOCK_ITEM_NEED_INFO_BTN_SCENE = 6;  // the first whose conditions are explained
  // Whose cars must all be there before the next showroom, and what says so.
  static constexpr int PRE_TIP_SCENE_UNLOCK_SCENE_ID = 1;
  static constexpr const char* PRE_TIP_SCENE_UNLOCK_DESC_KEY = "store_scene_unlock_cur_scene_all_car_tip";
};

// The depth at which things in a showroom are tapped: the smaller is in front.
struct SpriteSortOrderModuleConfig {
  static constexpr int HOT_SELL_STAR = 5;
  static constexpr int PRAISE = 6;
  static constexpr int DEMAND_ITEM = 8;
  static constexpr int SEAT_ITEM = 9;
  static constexpr int COLOR_EGG = 15;
  static constexpr int RIGHT_PROTECTION_GUEST = 18;
  static constexpr int HARASS_GUEST = 19;
  static constexpr int RACING_CAR = 30;
  static constexpr int TABLE = 40;
  static constexpr int LINE_UP_AREA = 41;
  static constexpr int FAN = 42;
  static constexpr int CAR = 44;
};

}  // namespace Tamber
