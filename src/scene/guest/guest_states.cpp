#include "scene/guest/guest_states.h"

#include "scene/guest/guest.h"
#include "scene/guest/guest_leave_states.h"
#include "scene/guest/guest_visitor_states.h"
#include "scene/guest/guest_wait_states.h"
#include "scene/store_scene_facade.h"
#include "services/store_scene_svr.h"

namespace Tamber {

bool GuestStateMachineBase::IsInNewestShowroom() const {
  return guest.facade->GetSceneId() == StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
}

namespace {

template <class State>
void Add(GuestStates& states, Guest& guest, GuestStateEnum state) {
  states.emplace(state, std::make_unique<State>(guest, state));
}

}  // namespace

GuestStates MakeGuestStates(Guest& guest) {
  using enum GuestStateEnum;
  GuestStates states;
  Add<GuestStateMachineBase>(states, guest, LINE_UP);  // moved by the line
  Add<GuestStateToSeat>(states, guest, GO_TO_SEAT);
  Add<GuestStateWaitPlaceOrder>(states, guest, WAIT_PLACE_ORDER);
  Add<GuestStateWaitPlaceOrderAngry>(states, guest, WAIT_PLACE_ORDER_ANGRY);
  Add<GuestStateWaitCookDish>(states, guest, WAIT_COOK_DISH);
  Add<GuestStateWaitCookDishAngry>(states, guest, WAIT_COOK_DISH_ANGRY);
  Add<GuestStateWaitServeDish>(states, guest, WAIT_SERVE_DISH);
  Add<GuestStateEatDish>(states, guest, EAT_DISH);
  Add<GuestStateLeave>(states, guest, LEAVE);
  Add<GuestStateLeaveNoBuy>(states, guest, LEAVE_NO_BUY);
  Add<GuestStateNoBuy>(states, guest, NO_BUY);
  Add<GuestStateToTestDrive>(states, guest, TEST_DRIVE);
  Add<GuestStateToAdPeople>(states, guest, AD_PEOPLE);
  Add<GuestStateToColorEggPeople>(states, guest, COLOR_EGG_PEOPLE);
  return states;
}

}  // namespace Tamber
