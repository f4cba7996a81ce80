#include "scene/guest/guest_wait_states.h"

#include "data/constants/guest_module_config.h"
#include "framework/random_util.h"
#include "scene/entrance/information_desk.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_talk_mgr.h"
#include "scene/order/order_mgr.h"
#include "scene/path/store_scene_path_mgr.h"
#include "scene/store_scene_facade.h"
#include "scene/table/seat.h"
#include "services/hot_sell_svr.h"

namespace Tamber {

using enum GuestStateEnum;

void GuestStateToSeat::EnterState() {
  guest.AniWalk();
  guest.MoveTo(guest.facade->storeScenePathMgr->GetGuestToSeatPath(guest.data->seatIdx),
               [this] { guest.MoveTo(guest.seat->GuestPos(), [this] { SitDown(); }); });
}

void GuestStateToSeat::SitDown() {
  const bool canLeave = guest.facade->informationDesk->canGuestLeave;
  if (!canLeave || RandomUtil::RandomInclude(0.0f, 1.0f) > GuestModuleConfig::GUEST_SIT_AND_LEAVE) {
    guest.SwitchState(WAIT_PLACE_ORDER);
    return;
  }
  constexpr double LOOK_SECONDS = 3;
  guest.AniStand();
  guest.FlipX(guest.seat->GuestFlipX());
  guest.CallLater(LOOK_SECONDS, [this] {
    if (guest.GetState() == state) guest.SwitchState(NO_BUY);
  });
}

void GuestStateToSeat::ExitState() { guest.StopMovement(); }

void GuestStateWait::DrawPatience(Vec2Int range) { angryTime = RandomUtil::RandomInclude(range); }

void GuestStateWait::Refresh(int /*ms*/) {
  const bool isPatient = !guest.canAngry || HotSellSvr::INSTANCE->hotSelling;
  if (guest.data->enterStateTime >= angryTime && !isPatient) guest.SwitchState(AngryState());
}

void GuestStateAngry::EnterState() {
  guest.AniAngry();
  guest.ShowAngryClickItem();
  guest.onAngryClickItemClick.AddListener(&guest, [this] {
    guest.PlayComfortEffect();
    OnComfort();
  });
}

void GuestStateAngry::Refresh(int /*ms*/) {
  if (static_cast<float>(guest.data->enterStateTime) < GuestModuleConfig::ANGRY_LEAVE_TIME) return;
  TellThatHeLeaves();
  guest.LeaveAngry();
}

void GuestStateAngry::ExitState() {
  guest.onAngryClickItemClick.RemoveListeners(&guest);
  guest.RemoveAngryClickItem();
}

void GuestStateWaitPlaceOrder::EnterState() {
  guest.AniTouchCar();
  guest.FlipX(guest.seat->GuestFlipX());
  DrawPatience(GuestModuleConfig::WAIT_PLACE_ORDER_ANGRY_TIME);
  if (!guest.orderData) guest.CreateOrderSuccess(guest.facade->orderMgr->CreateNormalOrderByTable(&guest));
  const bool talks =
      IsInNewestShowroom() && GuestTalkMgr::instance && GuestTalkMgr::instance->TryCreateGuestTalkBubble();
  if (talks) guest.ShowTalk();
  guest.CreateDemand(!talks);
}

void GuestStateWaitPlaceOrderAngry::OnComfort() { guest.PlaceOrderSuccess(); }

void GuestStateWaitPlaceOrderAngry::TellThatHeLeaves() {
  guest.facade->guestWaitPlaceOrderAngryAndLeaveEvent.Invoke(guest.orderData);
}

namespace {

void ListenForTheChef(Guest& guest) {
  guest.facade->orderStartCookEvent.AddListener(&guest, [&guest](const OrderPtr& order) {
    if (order->guest == &guest) guest.SwitchState(WAIT_SERVE_DISH);
  });
}

void ListenNoMore(Guest& guest) {
  if (guest.facade) guest.facade->orderStartCookEvent.RemoveListeners(&guest);
}

}  // namespace

void GuestStateWaitCookDish::EnterState() {
  DrawPatience(GuestModuleConfig::WAIT_COOK_DISH_ANGRY_TIME);
  guest.RemoveDemandItem();
  guest.AniStand();
  ListenForTheChef(guest);
}

void GuestStateWaitCookDish::ExitState() { ListenNoMore(guest); }

void GuestStateWaitCookDishAngry::EnterState() {
  GuestStateAngry::EnterState();
  ListenForTheChef(guest);
}

void GuestStateWaitCookDishAngry::ExitState() {
  GuestStateAngry::ExitState();
  ListenNoMore(guest);
}

void GuestStateWaitCookDishAngry::OnComfort() { guest.SwitchState(WAIT_COOK_DISH); }

void GuestStateWaitCookDishAngry::TellThatHeLeaves() {
  guest.facade->guestWaitCookAngryAndLeaveEvent.Invoke(guest.orderData);
}

void GuestStateWaitServeDish::EnterState() { guest.AniStand(); }

}  // namespace Tamber
