#pragma once

#include <functional>
#include <vector>

#include "data/enums/person_enums.h"
#include "framework/big_number.h"
#include "scene/abstract_store_scene_component.h"

namespace Tamber {

class Guest;
class GuestBase;
class SmallDishGuest;
struct Seat;

// The guests of one showroom: lets them come, age and go, gives them their seats, and pays what a fever
// earns.
class GuestMgr : public AbstractStoreSceneComponent {
 public:
  SHARED_COMPONENT(GuestMgr, AbstractStoreSceneComponent)

  void Init() override;
  void Clear();  // sends everybody away

  bool IsGuestFlowEnable() const { return isGuestFlowEnable; }
  void SetGuestFlowEnable(bool state);  // guests live outside of the showroom's object, and freeze with it
  void SetAllotEnable(bool state) { allotEnable += state ? 1 : -1; }  // each off needs its own on

  Guest* CreateSmallGuest();  // at the entrance; null without a figure for him
  Guest* CreateTestDriveSmallGuest();
  void SmallDishGuestRemove(SmallDishGuest* guest);

  void TryAllotSeatToGuest();
  // Those who take a seat before the line does.
  void AddFirstChooseSeatGuest(GuestBase* guest) { firstChooseSeatSpecialGuest.emplace_back(guest); }
  void RemoveFirstChooseSeatGuest(GuestBase* guest);

  void IterateGuestList(const std::function<void(Guest&)>& action) const;
  void IterateAimStateGuest(GuestStateEnum state, const std::function<void(Guest&)>& action) const;
  int GetGuestCnt() const;
  int GetAimStateGuestCnt(GuestStateEnum state, int leastWaitMs) const;
  int GetInSceneGuestCnt() const;  // between the desk and their car
  float GetGuestSeatRate() const;
  Guest* GetBubbleWordGuest() const;  // who could say something; null when nobody

  // Whether the player would gain by better staff.
  bool CheckShowWaiterUpgradeTips() const;
  bool CheckShowChefUpgradeTips() const;
  bool CheckShowGuestUpgradeTips() const;

  void HotSellState(bool state);
  void RefreshGuestSpeed();

  static std::string GetGuestAniName(GuestAniEnum ani);

 private:
  void Refresh();
  Guest* MakeGuest(bool forTestDrive);
  Seat* FindSeatForSpecialGuest(const GuestBase& guest) const;
  Routine GetHotSellTenEqualEarning();
  void PayHotSell(const std::function<BigNumber(Guest&)>& share);

  std::vector<Ref<SmallDishGuest>> smallDishGuestList;
  std::vector<Ref<GuestBase>> firstChooseSeatSpecialGuest;
  int allotEnable = 1;
  bool isGuestFlowEnable = true;
  int guestLowTimeMs = 0;  // for which most seats have been empty
};

}  // namespace Tamber
