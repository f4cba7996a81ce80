#include "data/constants/table_module_config.h"

#include <fmt/core.h>

#include "data/lookup.h"

namespace Tamber {

namespace {

struct StandLayout {
  ArenaTypeEnum arenaId;
  std::array<Vec2, 3> harassGuest, carModel;  // by level of the stand
  std::array<float, 5> carY;                  // by stage of the car
  Vec2 clickSize, clickOffset;
};

constexpr std::array<Vec2, 3> Always(Vec2 offset) { return {offset, offset, offset}; }
constexpr std::array<float, 5> Always(float y) { return {y, y, y, y, y}; }

constexpr std::array<Vec2, 3> WAR_LONG_GUEST = {{{-0.2f, 0.3f}, {-0.2f, 0.1f}, {-0.2f, 0.1f}}};
constexpr std::array<Vec2, 3> FLY_GUEST = {{{-0.4f, 0.1f}, {-0.4f, -0.2f}, {-0.4f, -0.2f}}};
constexpr std::array<Vec2, 3> FLY_MODEL = {{{0.4f, 0.1f}, {0.4f, -0.1f}, {0.4f, -0.1f}}};
constexpr std::array<Vec2, 3> TRACK_GUEST = Always({-0.3f, -0.1f});
constexpr std::array<Vec2, 3> TRACK_MODEL = {{{0.45f, -0.1f}, {1.2f, -0.1f}, {0.45f, -0.1f}}};
constexpr std::array<Vec2, 3> SHIP_GUEST = Always({-0.8f, 0.12f});
constexpr std::array<Vec2, 3> SHIP_MODEL = Always({-0.13f, 0.23f});

constexpr StandLayout LAYOUTS[] = {
    {ArenaTypeEnum::BOARD_ARENA, Always({0, 0.45f}), Always({0.777f, 0.45f}), Always(0.6f), {2, 1.5f}, {}},
    {ArenaTypeEnum::CIRCLE_ARENA,
     {{{0, 0.42f}, {0, 0.54f}, {0, 0.777f}}},
     {{{0.777f, 0.42f}, {0.777f, 0.54f}, {0.777f, 0.777f}}},
     {0.6f, 0.7f, 0.7f, 0.95f, 0.95f},
     {2, 1.5f},
     {}},
    {ArenaTypeEnum::BIG_CIRCLE_ARENA,
     Always({0, 0.2f}),
     Always({0.777f, 0.2f}),
     Always(0.3f),
     {3.2f, 2.2f},
     {}},
    {ArenaTypeEnum::WAR_ARENA,
     {{{-0.2f, 0.3f}, {-0.2f, 0}, {-0.2f, 0}}},
     {{{0.777f, 0.3f}, {0.777f, 0.1f}, {0.777f, 0.1f}}},
     Always(0.6f),
     {2.2f, 1.6f},
     {}},
    {ArenaTypeEnum::WAR_ARENA_LONG,
     WAR_LONG_GUEST,
     {{{0.9f, 0.3f}, {0.9f, 0.1f}, {0.9f, 0.1f}}},
     Always(0.6f),
     {3.2f, 2.2f},
     {}},
    {ArenaTypeEnum::FLY_ARENA, FLY_GUEST, FLY_MODEL, Always(0.6f), {2.9f, 2.5f}, {}},
    {ArenaTypeEnum::FLY_ARENA_LONG, FLY_GUEST, FLY_MODEL, Always(0.6f), {3.2f, 2.2f}, {}},
    {ArenaTypeEnum::TRACK_ARENA_ONE, TRACK_GUEST, TRACK_MODEL, Always(0.55f), {3.7f, 2.2f}, {}},
    {ArenaTypeEnum::TRACK_ARENA_TWO, TRACK_GUEST, TRACK_MODEL, Always(0.55f), {3.7f, 2.2f}, {}},
    {ArenaTypeEnum::TRACK_ARENA_THREE, TRACK_GUEST, TRACK_MODEL, Always(0.55f), {3.7f, 2.2f}, {}},
    {ArenaTypeEnum::SHIP_ARENA_SMALL,
     Always({-0.6f, 0.12f}),
     Always({0.1f, 0.2f}),
     Always(0.45f),
     {2.6f, 3},
     {0, 0.6f}},
    {ArenaTypeEnum::SHIP_ARENA_MIDDLE, SHIP_GUEST, SHIP_MODEL, Always(0.45f), {3.7f, 1}, {0, -0.4f}},
    {ArenaTypeEnum::SHIP_ARENA_BIG, SHIP_GUEST, SHIP_MODEL, Always(0.45f), {5.2f, 2}, {}},
    {ArenaTypeEnum::ROCKET_ARENA, Always({0, 0}), Always({0, 0.25f}), Always(0.45f), {}, {}},
};

const StandLayout& LayoutOf(ArenaTypeEnum arenaId) {
  const StandLayout* layout = FindBy(LAYOUTS, &StandLayout::arenaId, arenaId);
  return layout ? *layout : LAYOUTS[0];
}

}  // namespace

void TableModuleConfig::SeatIdToTableIdAndSeatOrderInTable(int seatId, int& tableId, int& seatOrderInTable) {
  tableId = seatId > 0 ? (seatId - 1) / MAX_SEAT_NUM_EACH_TABLE + 1 : -1;
  seatOrderInTable = seatId > 0 ? (seatId - 1) % MAX_SEAT_NUM_EACH_TABLE + 1 : -1;
}

void TableModuleConfig::TableIdAndSeatOrderInTableToSeatId(int tableId, int seatOrderInTable, int& seatId) {
  seatId = (tableId - 1) * MAX_SEAT_NUM_EACH_TABLE + seatOrderInTable;
}

int TableModuleConfig::GetCarUpgradeArenaLevelByStageId(int stageId) {
  return NearestValue(CAR_UPGRADE_ARENA_LEVEL, stageId - 1);
}

int TableModuleConfig::GetCarVersionByStageId(int stageId) { return NearestValue(CAR_VERSION, stageId - 1); }

Vec3 TableModuleConfig::GetCarModelOffsetPos(ArenaTypeEnum arenaTypeEnum, int arenaLevel) {
  return NearestValue(LayoutOf(arenaTypeEnum).carModel, arenaLevel - 1);
}

Vec3 TableModuleConfig::GetHarassGuestOffsetPos(ArenaTypeEnum arenaTypeEnum, int arenaLevel) {
  return NearestValue(LayoutOf(arenaTypeEnum).harassGuest, arenaLevel - 1);
}

Vec2 TableModuleConfig::GetShowStandOffsetPosByStageId(ArenaTypeEnum arenaId, int stageId) {
  return {0, NearestValue(LayoutOf(arenaId).carY, stageId - 1)};
}

Vec2 TableModuleConfig::GetCarClickMaskSizeByStageId(ArenaTypeEnum arenaId) {
  return LayoutOf(arenaId).clickSize;
}

Vec2 TableModuleConfig::GetCarClickMaskOffsetByStageId(ArenaTypeEnum arenaId) {
  return LayoutOf(arenaId).clickOffset;
}

std::string TableAniModuleConfig::GetArenaArmatureName(int arenaId, int stageId) {
  return fmt::format("{0}_{1}{2}", arenaId, ARENA_ARMATURE_NAME,
                     TableModuleConfig::GetCarUpgradeArenaLevelByStageId(stageId));
}

}  // namespace Tamber
