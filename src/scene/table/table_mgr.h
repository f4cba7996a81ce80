#pragma once

#include <functional>
#include <vector>

#include "scene/abstract_store_scene_component.h"

namespace Tamber {

struct Seat;
class Table;

// The stands of a showroom, each with one of its cars, and their seats.
class TableMgr : public AbstractStoreSceneComponent {
 public:
  SHARED_COMPONENT(TableMgr, AbstractStoreSceneComponent)

  void Init() override;
  void IterateTableList(const std::function<void(Table&)>& action) const;

  Seat* GetAimSeat(int id) const;  // by its number in the showroom, also at a locked stand
  // Of unlocked stands.
  std::vector<Seat*> GetVacancySeatList() const;
  std::vector<Seat*> GetUnlockSeatList() const;
  Seat* GetRanVacancySeat() const;  // null when there is none, as below
  Seat* GetRanVacancySeatMatchCondition(const std::function<bool(const Seat&)>& condition) const;

  std::vector<Table*> GetAimLockStateTableList(bool state) const;
  std::vector<Table*> GetAllUnlockAndHaveCarModelTableList() const;
  Table* GetTableByDishId(int dishId) const;

  // The advertisement that would unlock a stand; none offers it now.
  void RefreshAdShowState();
  bool UnlockByAdEnable() const { return false; }

  Vec2 GetTablePosForTutorialLockTable() const;
  Table* GetTablePosForTutorialUnlockTable() const;
  Table* GetTableForTutorialUnlockTableAndNoModel() const;

 private:
  std::vector<Ref<Table>> tableList;
  Ref<Table> curAdTable;  // whose sign has that offer
};

}  // namespace Tamber
