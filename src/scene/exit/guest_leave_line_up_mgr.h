#pragma once

#include <vector>

#include "data/tables/staff_config.h"
#include "scene/abstract_store_scene_component.h"
#include "scene/staff/waiter.h"

namespace Tamber {

class Guest;

// The line at the exit: one buyer after another is seen off by a waiter, gets his car and drives home.
class GuestLeaveLineUpMgr : public AbstractStoreSceneComponent {
 public:
  std::vector<Ref<Object>> lineUpStandPoint;  // its places, the head first
  Ref<Object> guestRealLeavePoint;            // where the buyers get in
  Ref<Object> carFrontPoint;                  // how far their cars drive up
  Ref<Object> bigStomachKingTrunkMidPosPoint;
  Ref<Waiter> waiter;
  std::vector<Ref<Waiter>> vipWaiters;
  COMPONENT(GuestLeaveLineUpMgr, AbstractStoreSceneComponent, lineUpStandPoint, guestRealLeavePoint,
            carFrontPoint, bigStomachKingTrunkMidPosPoint, waiter, vipWaiters)

  void Init() override;
  void AddGuestInto(Guest* guest);
  void VipWaitersGoodBye();

 private:
  void PrepareWaiter(Waiter& leaveWaiter, WaiterTypeEnum type);
  void UpdateShowingLineUpGuestPos();
  void WalkTo(Guest& guest, std::size_t place);
  void ReleaseSoon();
  void ReleaseOneGuest();
  void SayGoodbye(Waiter& leaveWaiter, const WaiterTalkConfig::ContentConfig* talk);
  void BringCar(Guest& guest);
  void GetInto(Guest& guest);
  void OnGuestGone(Guest* guest);

  std::vector<Ref<Guest>> curShowLineUpGuestList;
  bool guestIsLeaving = false;
  RoutineHandle release;
  std::size_t offsetIndex = 0;
};

}  // namespace Tamber
