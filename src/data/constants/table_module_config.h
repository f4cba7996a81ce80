#pragma once

#include <array>
#include <string>

#include "data/enums/showroom_enums.h"
#include "engine/types/geometry.h"

// The display stands ("tables") and the cars on them. Cars have stages 1 to 5, stands levels 1 to 3.
namespace Tamber {

struct TableModuleConfig {
  static constexpr int TABLE_LAYER_OFFSET = -40;           // of what is painted for a stand
  static constexpr int TABLE_BTN_SHINE_TIME_CD_MS = 2000;  // between two lights over its button
  static constexpr int MAX_SEAT_NUM_EACH_TABLE = 16;
  // Seconds between two stand-by animations of a car; both ends can come up.
  static constexpr int CAR_STAND_BY_ANIM_MIN_INTERVAL = 8;
  static constexpr int CAR_STAND_BY_ANIM_MAX_INTERVAL = 15;
  static constexpr std::array CAR_UPGRADE_ARENA_LEVEL{1, 2, 2, 3, 3};  // level of the stand by car stage
  static constexpr std::array CAR_VERSION{1, 1, 2, 2, 3};              // picture of the car by car stage

  // Seats are numbered through all tables. Both answers are -1 for a seat below 1.
  static void SeatIdToTableIdAndSeatOrderInTable(int seatId, int& tableId, int& seatOrderInTable);
  static void TableIdAndSeatOrderInTableToSeatId(int tableId, int seatOrderInTable, int& seatId);

  static int GetCarUpgradeArenaLevelByStageId(int stageId);
  static int GetCarVersionByStageId(int stageId);
  static constexpr int GetMaxStageId() { return CAR_VERSION.size(); }

  // Where things stand, from the place of the stand.
  static Vec3 GetCarModelOffsetPos(ArenaTypeEnum arenaTypeEnum, int arenaLevel);
  static Vec3 GetHarassGuestOffsetPos(ArenaTypeEnum arenaTypeEnum, int arenaLevel);
  static Vec2 GetShowStandOffsetPosByStageId(ArenaTypeEnum arenaId, int stageId);  // the car

  // Where the car can be tapped, from its own place.
  static Vec2 GetCarClickMaskSizeByStageId(ArenaTypeEnum arenaId);
  static Vec2 GetCarClickMaskOffsetByStageId(ArenaTypeEnum arenaId);
};

// Animations of cars carry the number of the car's picture at their end: "stop2".
struct TableAniModuleConfig {
  static constexpr const char* CAR_ANI_NAME_STOP = "stop";
  static constexpr const char* CAR_ANI_NAME_BOUNCE = "bounce";  // falls from the sky
  static constexpr const char* CAR_ANI_NAME_LAND = "land";      // drops from right above its place
  static constexpr const char* CAR_ANI_NAME_SHAKE = "shake";
  static constexpr const char* CAR_ANI_NAME_BAD = "bad";  // broken
  static constexpr const char* CAR_ANI_NAME_DIRTY = "dirty";
  static constexpr const char* CAR_ANI_NAME_DRIVE_SMOG = "drive_smog";
  static constexpr const char* CAR_ANI_NAME_WATER = "water";
  static constexpr const char* ARENA_ARMATURE_NAME = "showstand";
  static constexpr const char* ARENA_ANI_NAME_STOP = "stop";
  static constexpr const char* ARENA_ANI_NAME_BOUNCE = "bounce";

  static std::string GetArenaArmatureName(int arenaId, int stageId);  // 6_showstand3
};

}  // namespace Tamber
