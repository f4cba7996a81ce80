#pragma once

#include <deque>

#include "scene/abstract_store_scene_component.h"
#include "scene/staff/waiter_task.h"

namespace Tamber {

// What waits to be done by the waiters of a showroom, oldest first.
class TaskMgr : public AbstractStoreSceneComponent {
 public:
  COMPONENT(TaskMgr, AbstractStoreSceneComponent)

  void Init() override;

  void AddWaiterTask(WaiterTaskTypeEnum type, const OrderPtr& order);
  TaskPtr GetWaiterNextTask();  // takes it out; null when there is none
  // Whoever is at it drops it.
  void CancelTaskByOrder(const OrderPtr& order);

  void OnGuestWaitPlaceOrder(const OrderPtr& order) { AddWaiterTask(WaiterTaskTypeEnum::PlaceOrder, order); }
  void DishWaitForServe(const OrderPtr& order) { AddWaiterTask(WaiterTaskTypeEnum::ServeDish, order); }
  void OnGuestEatCompleteAndLeaveTable(const OrderPtr& order);

  Guest* GetLastWaitForPlaceOrderGuest() const;
  // While it is off, what comes up waits, and nobody takes anything.
  void SwitchGenTaskForTutorial(bool canGen);

 private:
  std::deque<TaskPtr> waiterNotReceiveTaskList;
  bool canGenTask = true;
};

}  // namespace Tamber
