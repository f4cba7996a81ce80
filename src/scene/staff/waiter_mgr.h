#pragma once

#include <vector>

#include "scene/abstract_store_scene_component.h"
#include "scene/staff/waiter_task.h"

namespace Tamber {

class Waiter;

// The waiters of a showroom: as many as were hired, each new task goes to one who is idle.
class WaiterMgr : public AbstractStoreSceneComponent {
 public:
  COMPONENT(WaiterMgr, AbstractStoreSceneComponent)

  void Init() override;
  void UpdateWaiterByWaiterNum(bool needAni);  // makes those who are missing
  void RemoveNormalWaiter(Waiter* waiter);

  void UpdateWaiterSpeed();

  std::vector<Waiter*> GetIdleWaiterList() const;
  const std::vector<Ref<Waiter>>& GetWaiterList() const { return waiterList; }

 private:
  void TryCreatWaiter(bool needAni);
  void ShowWaiter(Waiter* waiter);
  void CheckTaskToWaiter();
  void CancelTaskToWaiter(const TaskPtr& task);

  std::vector<Ref<Waiter>> waiterList;  // in the order in which they were shown
  int curWaiterNum = 0;
};

}  // namespace Tamber
