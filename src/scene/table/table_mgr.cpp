#include "scene/table/table_mgr.h"

#include <algorithm>

#include "app/events/user_events.h"
#include "data/tables/car_config_accessor.h"
#include "engine/platform/log.h"
#include "framework/random_util.h"
#include "scene/table/table.h"

namespace Tamber {

const ComponentRegistration<TableMgr> TableMgr::registration;

void TableMgr::Init() {
  const std::vector<Table*> tables = GetObject().AllBelow<Table>(true);
  tableList.assign(tables.begin(), tables.end());
  const auto cars = CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(GetSceneId());
  if (cars.size() != tables.size()) {
    LogError("dishConfigList.count:{0}, tableList.count:{1}", cars.size(), tables.size());
  }
  for (std::size_t i = 0; i < std::min(cars.size(), tables.size()); ++i) {
    tables[i]->Init(facade, static_cast<int>(i) + 1, cars[i]->id);
  }
  RefreshAdShowState();
  AdControlEventHolder::AD_REWARD_COUNT_CHANGE.AddListener(this, [this](auto&&...) { RefreshAdShowState(); });
  MallEventHolder::ON_VIP_STATE_CHANGE.AddListener(this, [this](bool) { RefreshAdShowState(); });
}

void TableMgr::RefreshAdShowState() {
  if (curAdTable) curAdTable->AdUnlockShowState(UnlockByAdEnable());
}

void TableMgr::IterateTableList(const std::function<void(Table&)>& action) const {
  for (Table* table : tableList) action(*table);
}

// ---- Seats ----

Seat* TableMgr::GetAimSeat(int id) const {
  Seat* found = nullptr;
  IterateTableList([&](Table& table) {
    table.IterateSeatList([&](Seat& seat) {
      if (seat.SeatIdInScene() == id) found = &seat;
    });
  });
  return found;
}

std::vector<Seat*> TableMgr::GetUnlockSeatList() const {
  std::vector<Seat*> seats;
  IterateTableList(
      [&](Table& table) { std::ranges::copy(table.GetUnlockSeatList(), std::back_inserter(seats)); });
  return seats;
}

std::vector<Seat*> TableMgr::GetVacancySeatList() const {
  std::vector<Seat*> seats = GetUnlockSeatList();
  std::erase_if(seats, [](const Seat* seat) { return !seat->IsVacancy(); });
  return seats;
}

Seat* TableMgr::GetRanVacancySeat() const {
  const std::vector<Seat*> seats = GetVacancySeatList();
  return seats.empty() ? nullptr : RandomUtil::RandomElement(seats);
}

Seat* TableMgr::GetRanVacancySeatMatchCondition(const std::function<bool(const Seat&)>& condition) const {
  for (Seat* seat : GetVacancySeatList()) {
    if (condition(*seat)) return seat;
  }
  return nullptr;
}

// ---- Stands ----

std::vector<Table*> TableMgr::GetAimLockStateTableList(bool state) const {
  std::vector<Table*> tables;
  IterateTableList([&](Table& table) {
    if (table.IsUnlock() == state) tables.push_back(&table);
  });
  return tables;
}

std::vector<Table*> TableMgr::GetAllUnlockAndHaveCarModelTableList() const {
  std::vector<Table*> tables = GetAimLockStateTableList(true);
  std::erase_if(tables, [](const Table* table) { return !table->HaveCarModel(); });
  return tables;
}

Table* TableMgr::GetTableByDishId(int dishId) const {
  for (Table* table : tableList) {
    if (table->DishId() == dishId) return table;
  }
  LogError("can't find table with dishId:{0}!", dishId);
  return nullptr;
}

// ---- Where the tutorials point ----

Vec2 TableMgr::GetTablePosForTutorialLockTable() const {
  for (Table* table : tableList) {
    if (!table->IsUnlock() && !table->IsUnlockAniDoing()) return table->GetObject().Position();
  }
  LogError("all table has unlock!");
  return {};
}

Table* TableMgr::GetTablePosForTutorialUnlockTable() const {
  const std::vector<Table*> unlocked = GetAimLockStateTableList(true);
  if (!unlocked.empty()) return unlocked.front();
  LogError("all table has unlock!");
  return nullptr;
}

Table* TableMgr::GetTableForTutorialUnlockTableAndNoModel() const {
  if (tableList.empty()) return nullptr;
  Table* first = tableList.front();
  return first->IsUnlock() && !first->HaveCarModel() ? first : nullptr;
}

}  // namespace Tamber
