/*
 * Holds the measured places of guests, car models, cars and tap areas for each shape of stand, and
 * turns seat, stage and level numbers into one another. A getter first picks the row of the shape
 * through EntryOf, then takes the value for the level or stage from it; the tap areas depend on
 * the shape alone. Levels and stages count from 1 and arrays from 0, which is why the getters
 * subtract 1. The data is constant and the methods keep no state, so calls can come in any order.
 */
#include "data/constants/table_module_config.h"

#include <fmt/core.h>

#include "data/lookup.h"

namespace Tamber {

namespace {

using ByLevel = std::array<Vec2, 3>;   // of the stand
using ByStage = std::array<float, 5>;  // of the car
// One row for each shape of stand. The bound is fixed: a fifteenth row doesn't compile until it is
// raised, while a forgotten row is silently filled with zero values. EntryOf takes its argument
// with the same bound, so all the dictionaries grow together.
template <class T>
using ByShape = std::pair<ArenaTypeEnum, T>[14];

// For shapes where the level makes no difference. A braced pair such as {0, 0.45f} can only become
// a Vec2, so it picks this overload and yields three entries.
constexpr ByLevel Always(Vec2 offset) { return {offset, offset, offset}; }
// A single float picks this overload and yields five entries, one for each stage.
constexpr ByStage Always(float y) { return {y, y, y, y, y}; }

// Where the guest stands who occupies the car, from the place of the stand.
constexpr ByLevel HARASS_GUEST_OFFSET_POS_CIRCLE{{{0, 0.42f}, {0, 0.54f}, {0, 0.777f}}};
constexpr ByLevel HARASS_GUEST_OFFSET_POS_BOARD = Always({0, 0.45f});
constexpr ByLevel HARASS_GUEST_OFFSET_POS_BIG_CIRCLE = Always({0, 0.2f});
// The place is lower from level 2 on: 0.3 above the stand at level 1, then level with it.
constexpr ByLevel HARASS_GUEST_OFFSET_POS_WAR_ARENA{{{-0.2f, 0.3f}, {-0.2f, 0}, {-0.2f, 0}}};
constexpr ByLevel HARASS_GUEST_OFFSET_POS_WAR_ARENA_LONG{{{-0.2f, 0.3f}, {-0.2f, 0.1f}, {-0.2f, 0.1f}}};
constexpr ByLevel HARASS_GUEST_OFFSET_POS_FLY_ARENA{{{-0.4f, 0.1f}, {-0.4f, -0.2f}, {-0.4f, -0.2f}}};
constexpr ByLevel HARASS_GUEST_OFFSET_POS_TRACK_ARENA = Always({-0.3f, -0.1f});
constexpr ByLevel HARASS_GUEST_OFFSET_POS_SHIP_ARENA_SMALL = Always({-0.6f, 0.12f});
constexpr ByLevel HARASS_GUEST_OFFSET_POS_SHIP_ARENA_MIDDLE = Always({-0.8f, 0.12f});
constexpr ByLevel HARASS_GUEST_OFFSET_POS_ROCKET_ARENA_MIDDLE = Always({0, 0});

// Some shapes share an array: both FLY shapes, the three TRACK shapes, and SHIP_ARENA_BIG with
// SHIP_ARENA_MIDDLE. Changing such an array moves the guest on all of them; to move one alone,
// give it an array of its own.
constexpr ByShape<ByLevel> HARASS_GUEST_OFFSET_DICTIONARY{
    {ArenaTypeEnum::BOARD_ARENA, HARASS_GUEST_OFFSET_POS_BOARD},
    {ArenaTypeEnum::CIRCLE_ARENA, HARASS_GUEST_OFFSET_POS_CIRCLE},
    {ArenaTypeEnum::BIG_CIRCLE_ARENA, HARASS_GUEST_OFFSET_POS_BIG_CIRCLE},
    {ArenaTypeEnum::WAR_ARENA, HARASS_GUEST_OFFSET_POS_WAR_ARENA},
    {ArenaTypeEnum::WAR_ARENA_LONG, HARASS_GUEST_OFFSET_POS_WAR_ARENA_LONG},
    {ArenaTypeEnum::FLY_ARENA, HARASS_GUEST_OFFSET_POS_FLY_ARENA},
    {ArenaTypeEnum::FLY_ARENA_LONG, HARASS_GUEST_OFFSET_POS_FLY_ARENA},
    {ArenaTypeEnum::TRACK_ARENA_ONE, HARASS_GUEST_OFFSET_POS_TRACK_ARENA},
    {ArenaTypeEnum::TRACK_ARENA_TWO, HARASS_GUEST_OFFSET_POS_TRACK_ARENA},
    {ArenaTypeEnum::TRACK_ARENA_THREE, HARASS_GUEST_OFFSET_POS_TRACK_ARENA},
    {ArenaTypeEnum::SHIP_ARENA_SMALL, HARASS_GUEST_OFFSET_POS_SHIP_ARENA_SMALL},
    {ArenaTypeEnum::SHIP_ARENA_MIDDLE, HARASS_GUEST_OFFSET_POS_SHIP_ARENA_MIDDLE},
    {ArenaTypeEnum::SHIP_ARENA_BIG, HARASS_GUEST_OFFSET_POS_SHIP_ARENA_MIDDLE},
    {ArenaTypeEnum::ROCKET_ARENA, HARASS_GUEST_OFFSET_POS_ROCKET_ARENA_MIDDLE}};

// Where the car model stands.
constexpr ByLevel CAR_MODEL_OFFSET_POS_CIRCLE{{{0.777f, 0.42f}, {0.777f, 0.54f}, {0.777f, 0.777f}}};
constexpr ByLevel CAR_MODEL_OFFSET_POS_BOARD = Always({0.777f, 0.45f});
constexpr ByLevel CAR_MODEL_OFFSET_POS_BIG_CIRCLE = Always({0.777f, 0.2f});
constexpr ByLevel CAR_MODEL_OFFSET_POS_WAR_ARENA{{{0.777f, 0.3f}, {0.777f, 0.1f}, {0.777f, 0.1f}}};
constexpr ByLevel CAR_MODEL_OFFSET_POS_WAR_ARENA_LONG{{{0.9f, 0.3f}, {0.9f, 0.1f}, {0.9f, 0.1f}}};
constexpr ByLevel CAR_MODEL_OFFSET_POS_FLY_ARENA{{{0.4f, 0.1f}, {0.4f, -0.1f}, {0.4f, -0.1f}}};
// Only level 2 differs, where the model stands further to the side, at 1.2 instead of 0.45.
constexpr ByLevel CAR_MODEL_OFFSET_POS_TRACK_ARENA{{{0.45f, -0.1f}, {1.2f, -0.1f}, {0.45f, -0.1f}}};
constexpr ByLevel CAR_MODEL_OFFSET_POS_SHIP_ARENA_SMALL = Always({0.1f, 0.2f});
constexpr ByLevel CAR_MODEL_OFFSET_POS_SHIP_ARENA_MIDDLE = Always({-0.13f, 0.23f});
constexpr ByLevel CAR_MODEL_OFFSET_POS_ROCKET_ARENA_MIDDLE = Always({0, 0.25f});

// Shares arrays between the same shapes as the dictionary of the guests. The board has to stay in
// front here too, as EntryOf falls back on the first row.
constexpr ByShape<ByLevel> CAR_MODEL_OFFSET_DICTIONARY{
    {ArenaTypeEnum::BOARD_ARENA, CAR_MODEL_OFFSET_POS_BOARD},
    {ArenaTypeEnum::CIRCLE_ARENA, CAR_MODEL_OFFSET_POS_CIRCLE},
    {ArenaTypeEnum::BIG_CIRCLE_ARENA, CAR_MODEL_OFFSET_POS_BIG_CIRCLE},
    {ArenaTypeEnum::WAR_ARENA, CAR_MODEL_OFFSET_POS_WAR_ARENA},
    {ArenaTypeEnum::WAR_ARENA_LONG, CAR_MODEL_OFFSET_POS_WAR_ARENA_LONG},
    {ArenaTypeEnum::FLY_ARENA, CAR_MODEL_OFFSET_POS_FLY_ARENA},
    {ArenaTypeEnum::FLY_ARENA_LONG, CAR_MODEL_OFFSET_POS_FLY_ARENA},
    {ArenaTypeEnum::TRACK_ARENA_ONE, CAR_MODEL_OFFSET_POS_TRACK_ARENA},
    {ArenaTypeEnum::TRACK_ARENA_TWO, CAR_MODEL_OFFSET_POS_TRACK_ARENA},
    {ArenaTypeEnum::TRACK_ARENA_THREE, CAR_MODEL_OFFSET_POS_TRACK_ARENA},
    {ArenaTypeEnum::SHIP_ARENA_SMALL, CAR_MODEL_OFFSET_POS_SHIP_ARENA_SMALL},
    {ArenaTypeEnum::SHIP_ARENA_MIDDLE, CAR_MODEL_OFFSET_POS_SHIP_ARENA_MIDDLE},
    {ArenaTypeEnum::SHIP_ARENA_BIG, CAR_MODEL_OFFSET_POS_SHIP_ARENA_MIDDLE},
    {ArenaTypeEnum::ROCKET_ARENA, CAR_MODEL_OFFSET_POS_ROCKET_ARENA_MIDDLE}};

// Where the car stands.
constexpr ByStage CAR_OFF_SET_X = Always(0.0f);
// The height changes at the stages where CAR_UPGRADE_ARENA_LEVEL changes the stand: 0.6 for stage
// 1, 0.7 for 2 and 3, 0.95 for 4 and 5. If those steps move, these values have to move with them.
constexpr ByStage CAR_OFF_SET_CIRCLE_Y{0.6f, 0.7f, 0.7f, 0.95f, 0.95f};
constexpr ByStage CAR_OFF_SET_BOARD_Y = Always(0.6f);
constexpr ByStage CAR_OFF_SET_BIG_CIRCLE_Y = Always(0.3f);
constexpr ByStage CAR_OFF_SET_WAR_ARENA = Always(0.6f);
constexpr ByStage CAR_OFF_SET_WAR_ARENA_LONG = Always(0.6f);
constexpr ByStage CAR_OFF_SET_FLY_ARENA = Always(0.55f);
constexpr ByStage CAR_OFF_SET_SHIP_ARENA = Always(0.45f);

// Go by the rows and not by the names of the arrays: the TRACK shapes read CAR_OFF_SET_FLY_ARENA,
// the FLY shapes read CAR_OFF_SET_WAR_ARENA_LONG, and the rocket shares the height of the ships.
constexpr ByShape<ByStage> CAR_OFF_SET_DICTIONARY{{ArenaTypeEnum::BOARD_ARENA, CAR_OFF_SET_BOARD_Y},
                                                  {ArenaTypeEnum::CIRCLE_ARENA, CAR_OFF_SET_CIRCLE_Y},
                                                  {ArenaTypeEnum::BIG_CIRCLE_ARENA, CAR_OFF_SET_BIG_CIRCLE_Y},
                                                  {ArenaTypeEnum::WAR_ARENA, CAR_OFF_SET_WAR_ARENA},
                                                  {ArenaTypeEnum::WAR_ARENA_LONG, CAR_OFF_SET_WAR_ARENA_LONG},
                                                  {ArenaTypeEnum::FLY_ARENA, CAR_OFF_SET_WAR_ARENA_LONG},
                                                  {ArenaTypeEnum::FLY_ARENA_LONG, CAR_OFF_SET_WAR_ARENA_LONG},
                                                  {ArenaTypeEnum::TRACK_ARENA_ONE, CAR_OFF_SET_FLY_ARENA},
                                                  {ArenaTypeEnum::TRACK_ARENA_TWO, CAR_OFF_SET_FLY_ARENA},
                                                  {ArenaTypeEnum::TRACK_ARENA_THREE, CAR_OFF_SET_FLY_ARENA},
                                                  {ArenaTypeEnum::SHIP_ARENA_SMALL, CAR_OFF_SET_SHIP_ARENA},
                                                  {ArenaTypeEnum::SHIP_ARENA_MIDDLE, CAR_OFF_SET_SHIP_ARENA},
                                                  {ArenaTypeEnum::SHIP_ARENA_BIG, CAR_OFF_SET_SHIP_ARENA},
                                                  {ArenaTypeEnum::ROCKET_ARENA, CAR_OFF_SET_SHIP_ARENA}};

// Where the car can be tapped: width and height, and from its own place. From the stand below it to its roof.
constexpr ByShape<Vec2> CAR_CLICK_MASK_SIZE_DICTIONARY{
    {ArenaTypeEnum::BOARD_ARENA, {2, 2.2f}},         {ArenaTypeEnum::CIRCLE_ARENA, {2, 2.2f}},
    {ArenaTypeEnum::BIG_CIRCLE_ARENA, {3.2f, 2.6f}}, {ArenaTypeEnum::WAR_ARENA, {2.2f, 2.4f}},
    {ArenaTypeEnum::WAR_ARENA_LONG, {3.2f, 2.8f}},   {ArenaTypeEnum::FLY_ARENA, {2.9f, 3}},
    {ArenaTypeEnum::FLY_ARENA_LONG, {3.2f, 2.8f}},   {ArenaTypeEnum::TRACK_ARENA_ONE, {3.7f, 2.8f}},
    {ArenaTypeEnum::TRACK_ARENA_TWO, {3.7f, 2.8f}},  {ArenaTypeEnum::TRACK_ARENA_THREE, {3.7f, 2.8f}},
    {ArenaTypeEnum::SHIP_ARENA_SMALL, {2.6f, 3}},    {ArenaTypeEnum::SHIP_ARENA_MIDDLE, {3.7f, 2.6f}},
    {ArenaTypeEnum::SHIP_ARENA_BIG, {5.2f, 2.8f}},   {ArenaTypeEnum::ROCKET_ARENA, {}}};
// Read apart from the sizes, so a shape needs its row in both dictionaries for its size and offset
// to fit together.
constexpr ByShape<Vec2> CAR_CLICK_MASK_OFFSET__DICTIONARY{
    {ArenaTypeEnum::BOARD_ARENA, {0, 0.35f}},     {ArenaTypeEnum::CIRCLE_ARENA, {0, 0.35f}},
    {ArenaTypeEnum::BIG_CIRCLE_ARENA, {0, 0.2f}}, {ArenaTypeEnum::WAR_ARENA, {0, 0.4f}},
    {ArenaTypeEnum::WAR_ARENA_LONG, {0, 0.3f}},   {ArenaTypeEnum::FLY_ARENA, {0, 0.25f}},
    {ArenaTypeEnum::FLY_ARENA_LONG, {0, 0.3f}},   {ArenaTypeEnum::TRACK_ARENA_ONE, {0, 0.3f}},
    {ArenaTypeEnum::TRACK_ARENA_TWO, {0, 0.3f}},  {ArenaTypeEnum::TRACK_ARENA_THREE, {0, 0.3f}},
    {ArenaTypeEnum::SHIP_ARENA_SMALL, {0, 0.6f}}, {ArenaTypeEnum::SHIP_ARENA_MIDDLE, {0, 0.4f}},
    {ArenaTypeEnum::SHIP_ARENA_BIG, {0, 0.4f}},   {ArenaTypeEnum::ROCKET_ARENA, {}}};

// The entry of a shape, or that of the board for one that isn't there.
template <class T>
const T& EntryOf(const ByShape<T>& dictionary, ArenaTypeEnum arenaId) {
  const auto* entry = FindBy(dictionary, &std::pair<ArenaTypeEnum, T>::first, arenaId);
  // Relies on BOARD_ARENA being the first row of each dictionary. The reference points into the
  // constant table itself and so stays valid.
  return (entry ? *entry : dictionary[0]).second;
}

}  // namespace

// Both numbers count from 1, so 1 is taken off before dividing and added again afterwards. With 16
// seats to a table, seat 16 is table 1, place 16, and seat 17 is table 2, place 1.
void TableModuleConfig::SeatIdToTableIdAndSeatOrderInTable(int seatId, int& tableId, int& seatOrderInTable) {
  tableId = seatId > 0 ? (seatId - 1) / MAX_SEAT_NUM_EACH_TABLE + 1 : -1;
  seatOrderInTable = seatId > 0 ? (seatId - 1) % MAX_SEAT_NUM_EACH_TABLE + 1 : -1;
}

// The reverse of the method above: table 2, place 1 gives 1 * 16 + 1 = 17. Nothing is checked
// here, so both numbers should be at least 1 and the place at most 16.
void TableModuleConfig::TableIdAndSeatOrderInTableToSeatId(int tableId, int seatOrderInTable, int& seatId) {
  seatId = (tableId - 1) * MAX_SEAT_NUM_EACH_TABLE + seatOrderInTable;
}

// Stage 3 reads index 2 and gives level 2; stage 4 reads index 3 and gives level 3.
int TableModuleConfig::GetCarUpgradeArenaLevelByStageId(int stageId) {
  return NearestValue(CAR_UPGRADE_ARENA_LEVEL, stageId - 1);
}

// The picture changes at other stages than the stand: stage 2 still has picture 1 but already a
// stand of level 2.
int TableModuleConfig::GetCarVersionByStageId(int stageId) { return NearestValue(CAR_VERSION, stageId - 1); }

// Takes the level of the stand, not the stage of the car; GetCarUpgradeArenaLevelByStageId turns
// one into the other. TRACK_ARENA_TWO at level 2 gives {1.2, -0.1}. The tables hold no depth: the
// Vec2 becomes a Vec3 on return.
Vec3 TableModuleConfig::GetCarModelOffsetPos(ArenaTypeEnum arenaTypeEnum, int arenaLevel) {
  return NearestValue(EntryOf(CAR_MODEL_OFFSET_DICTIONARY, arenaTypeEnum), arenaLevel - 1);
}

// Also by the level of the stand: a CIRCLE_ARENA of level 3 gives {0, 0.777}.
Vec3 TableModuleConfig::GetHarassGuestOffsetPos(ArenaTypeEnum arenaTypeEnum, int arenaLevel) {
  return NearestValue(EntryOf(HARASS_GUEST_OFFSET_DICTIONARY, arenaTypeEnum), arenaLevel - 1);
}

// Unlike the two methods above, this one takes the car's stage. A car of stage 4 on a CIRCLE_ARENA
// gets {0, 0.95}.
Vec2 TableModuleConfig::GetShowStandOffsetPosByStageId(ArenaTypeEnum arenaId, int stageId) {
  return {NearestValue(CAR_OFF_SET_X, stageId - 1),
          NearestValue(EntryOf(CAR_OFF_SET_DICTIONARY, arenaId), stageId - 1)};
}

// No stage is asked for, so a car keeps the same tap area through all its upgrades.
Vec2 TableModuleConfig::GetCarClickMaskSizeByStageId(ArenaTypeEnum arenaId) {
  return EntryOf(CAR_CLICK_MASK_SIZE_DICTIONARY, arenaId);
}

Vec2 TableModuleConfig::GetCarClickMaskOffsetByStageId(ArenaTypeEnum arenaId) {
  return EntryOf(CAR_CLICK_MASK_OFFSET__DICTIONARY, arenaId);
}

// The number at the end is the stand's level and not the stage itself: arena 6 gives
// "6_showstand3" for stage 4 as well as for stage 5.
std::string TableAniModuleConfig::GetArenaArmatureName(int arenaId, int stageId) {
  return fmt::format("{0}_{1}{2}", arenaId, ARENA_ARMATURE_NAME,
                     TableModuleConfig::GetCarUpgradeArenaLevelByStageId(stageId));
}

}  // namespace Tamber
