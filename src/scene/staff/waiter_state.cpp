/*
 * Plays out the work of a waiter step by step, each state starting in EnterState and going on
 * through callbacks when a walk or an animation is complete. Ordering, serving and cleaning end by
 * switching to IDLE, which takes the next task from the queue. A guest's reaction or a cancelled
 * task can change the state in between.
 */
#include "scene/staff/waiter_state.h"

#include "engine/platform/log.h"
#include "scene/guest/guest.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "scene/order/order_mgr.h"
#include "scene/path/store_scene_path_mgr.h"
#include "scene/staff/waiter.h"
#include "scene/store_scene_facade.h"
#include "scene/table/seat.h"
#include "scene/table/table_mgr.h"

namespace Tamber {

void WaiterStateMachineBase::ExitState() { waiter.StopMovement(); }

bool WaiterStateMachineBase::IsCurrent() const { return waiter.data.state == state; }

Seat* WaiterStateMachineBase::GetSeat() const {
  return waiter.orderData ? waiter.facade->tableMgr->GetAimSeat(waiter.orderData->seatId) : nullptr;
}

void WaiterStateIdle::EnterState() {
  // The queue is asked first, so he goes from one task to the next without walking back. Only when
  // he comes from UNSET is he put on his place at once.
  if (!waiter.FindTryDoTask()) waiter.BackToLineUpPoint(lastState == WaiterStateEnum::UNSET);
}

// ---- Taking an order ----

void WaiterStateOrder::EnterState() {
  if (!waiter.orderData || !waiter.orderData->guest) return waiter.SwitchState(WaiterStateEnum::IDLE);
  waiter.MoveToSeat(waiter.orderData->seatId, [this] { PlaceOrderFromGuest(); });
}

void WaiterStateOrder::PlaceOrderFromGuest() {
  if (Guest* guest = waiter.orderData->guest) guest->PlaceOrderSuccess();
  // The guest's answer may already have led to another state. Going on would play the order
  // animation there and end that state with the switch to IDLE.
  if (!IsCurrent()) return;
  if (const Seat* seat = GetSeat()) waiter.FlipX(seat->WaiterFlipX());
  waiter.AniOrder(1, [this] { waiter.SwitchState(WaiterStateEnum::IDLE); });
}

// ---- Handing over a car ----

void WaiterStateServe::EnterState() {
  const Vec2 target = waiter.facade->kitchenMgr->GetDishPosByOrderData(waiter.orderData);
  const StoreScenePathMgr& paths = *waiter.facade->storeScenePathMgr;
  waiter.AniWalk();
  waiter.MoveTo(paths.GetServeDishPath(paths.GetNearPathPoint(waiter.GetObject().Position())),
                [=, this] { waiter.PersonBase::MoveTo(target, [this] { TakeDish(); }); });
}

void WaiterStateServe::ExitState() {
  WaiterStateMachineBase::ExitState();
  // Also covers a task cancelled on the way, when FinishServe is not reached.
  waiter.HideHandDish();
}

void WaiterStateServe::TakeDish() {
  waiter.facade->kitchenMgr->WaiterTakeOneDish(waiter.orderData);
  waiter.ShowHandDish();
  ServeDishToGuest();
}

void WaiterStateServe::ServeDishToGuest() {
  const OrderPtr& order = waiter.orderData;
  if (!order || !order->guest || !order->guest->seat) {
    TellWhatIsMissing();
    return waiter.SwitchState(WaiterStateEnum::IDLE);
  }
  // He stands where the keys are, so the path starts from that point and no nearest one is looked
  // up.
  waiter.MoveToSeat(
      order->seatId, [this] { FinishServe(); }, waiter.facade->storeScenePathMgr->getDishPoint);
  // Comes after MoveToSeat, which has just set the ordinary walk.
  waiter.AniServe();
}

void WaiterStateServe::TellWhatIsMissing() const {
  const OrderPtr& order = waiter.orderData;
  if (!order) return LogError("ServeDishToGuest : orderData = null");
  const Guest* guest = order->guest;
  LogError("waiter.orderData = {0}, guest = {1},seat = {2}", order->id, guest ? guest->data->roleId : 0,
           guest && guest->seat ? guest->seat->SeatIdInScene() : 0);
  // Found by the seat number in the order, so it can be there even when the guest has no seat any
  // more.
  const Seat* oldSeat = GetSeat();
  if (!oldSeat) return;
  const OrderPtr& current = oldSeat->curOrderData;
  LogError("old seat orderDataId ={0}", order->id);
  LogError("cur seat orderDataId ={0}", current ? std::to_string(current->id) : "");
}

void WaiterStateServe::FinishServe() {
  if (const Seat* seat = GetSeat()) waiter.FlipX(seat->WaiterFlipX());
  waiter.HideHandDish();
  if (Guest* guest = waiter.orderData->guest) guest->ServeDishSuccess();
  if (!IsCurrent()) return;
  waiter.AniServe(1, [this] { waiter.SwitchState(WaiterStateEnum::IDLE); });
}

// ---- Cleaning ----

void WaiterStateClean::EnterState() {
  waiter.MoveToCleanPos(waiter.orderData->seatId, [this] { waiter.AniClean(2, [this] { DoClean(); }); });
}

void WaiterStateClean::DoClean() {
  if (Seat* seat = GetSeat()) seat->SetClean();
  // Done before the switch, because IDLE may take up a new task at once and orderData would then
  // be the next order.
  waiter.facade->orderMgr->OrderComplete(waiter.orderData);
  waiter.SwitchState(WaiterStateEnum::IDLE);
}

}  // namespace Tamber
