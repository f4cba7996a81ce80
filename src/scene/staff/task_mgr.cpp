/*
 * Keeps the queue of work between the guests' orders and the salespeople. New tasks go in at the
 * back and are announced by taskCreateEvent, and GetWaiterNextTask gives them out from the front.
 * When an order is cancelled, taskCancelEvent reaches whoever has already taken its task.
 */
#include "scene/staff/task_mgr.h"

#include <algorithm>

#include "scene/guest/guest.h"
#include "scene/store_scene_facade.h"
#include "scene/table/seat.h"
#include "scene/table/table_mgr.h"

namespace Tamber {

void TaskMgr::Init() { facade->guestWaitPlaceOrderEvent.AddListener(this, &TaskMgr::OnGuestWaitPlaceOrder); }

void TaskMgr::AddWaiterTask(WaiterTaskTypeEnum type, const OrderPtr& order) {
  const auto task = std::make_shared<WaiterTask>(type, order);
  order->waiterTask = task;
  // It has to be queued before the event, since a listener may take it out during the call.
  waiterNotReceiveTaskList.push_back(task);
  if (canGenTask) facade->taskCreateEvent.Invoke(task);
}

void TaskMgr::SwitchGenTaskForTutorial(bool canGen) {
  if (std::exchange(canGenTask, canGen) || !canGen) return;
  // Runs over a copy, because listeners pop from the deque meanwhile. With three tasks and one
  // idle waiter, one is taken and two stay queued.
  for (const TaskPtr& task : std::vector(waiterNotReceiveTaskList.begin(), waiterNotReceiveTaskList.end())) {
    facade->taskCreateEvent.Invoke(task);
  }
}

TaskPtr TaskMgr::GetWaiterNextTask() {
  if (!canGenTask || waiterNotReceiveTaskList.empty()) return nullptr;
  const TaskPtr task = waiterNotReceiveTaskList.front();
  waiterNotReceiveTaskList.pop_front();
  return task;
}

void TaskMgr::CancelTaskByOrder(const OrderPtr& order) {
  const TaskPtr task = order ? order->waiterTask.lock() : nullptr;
  if (!task) return;
  // The task leaves the queue first. Otherwise the waiter who drops it would take it up again.
  std::erase(waiterNotReceiveTaskList, task);
  order->waiterTask.reset();
  facade->taskCancelEvent.Invoke(task);
}

void TaskMgr::OnGuestEatCompleteAndLeaveTable(const OrderPtr& order) {
  if (Seat* seat = facade->tableMgr->GetAimSeat(order->seatId)) seat->PutItem(facade->GetSeatItem());
  AddWaiterTask(WaiterTaskTypeEnum::CleanTable, order);
}

// Searches from the back for the newest order that no waiter has taken up yet.
Guest* TaskMgr::GetLastWaitForPlaceOrderGuest() const {
  const auto latest =
      std::find_if(waiterNotReceiveTaskList.rbegin(), waiterNotReceiveTaskList.rend(),
                   [](const TaskPtr& task) { return task->taskType == WaiterTaskTypeEnum::PlaceOrder; });
  return latest == waiterNotReceiveTaskList.rend() ? nullptr : (*latest)->orderData->guest.Get();
}

}  // namespace Tamber
