#pragma once

#include <map>
#include <memory>

#include "data/enums/feature_enums.h"
#include "data/records/guest_total_data.h"
#include "scene/order/order_data.h"
#include "scene/person/person_base.h"

namespace Tamber {

class DemandItem;
class GuestAngryClickItem;
class GuestStateMachineBase;
class GuestTalkBubble;
class StoreSceneFacade;

// A buyer on his way through a showroom: from the line at the entrance to his seat, his order and his car,
// and home again. What he is busy with is one of his states; what he thinks of it floats above his head.
class Guest : public GuestBase {
 public:
  FIELDS_OF(Guest, GuestBase)

  Ref<StoreSceneFacade> facade;
  std::shared_ptr<SmallDishGuestData> data;
  Seat* seat = nullptr;
  OrderPtr orderData;
  GuestWalkAniEnum walkAniState = GuestWalkAniEnum::WALK;  // how he walks out
  bool noPay = false;                                      // he had paid before the showroom came into view
  bool canAngry = true;
  bool canTestDrive = false;
  int colorEggTalkId = 0;
  MulticastEvent<GuestStateEnum> onGuestStateChange;
  MulticastEvent<> onAngryClickItemClick;

  Guest();
  ~Guest() override;

  void Init(StoreSceneFacade* curFacade, std::shared_ptr<SmallDishGuestData> guestData);
  void SwitchState(GuestStateEnum state);
  GuestStateEnum GetState() const { return data ? data->state : GuestStateEnum::UNSET; }
  void Refresh(int ms);  // he ages while his showroom lives
  virtual void Remove();
  void Clear();  // he gives his seat free, and what floats above him goes

  void SetPos(Vec2 pos);
  Vec2 GetOrderBubblePos() const;  // over his head
  void ChooseSeat(Seat* guestSeat, bool goToSeat) override;
  void ChooseSeatAsVisitor(Seat* guestSeat, GuestStateEnum visit);
  void ChooseSeatAd(Seat* guestSeat) { ChooseSeatAsVisitor(guestSeat, GuestStateEnum::AD_PEOPLE); }
  void ChooseSeatColorEgg(Seat* guestSeat) {
    ChooseSeatAsVisitor(guestSeat, GuestStateEnum::COLOR_EGG_PEOPLE);
  }

  void CreateOrderSuccess(const OrderPtr& order) { orderData = order; }
  void CreateDemand(bool showUI);
  void PlaceOrderSuccess();  // a waiter, or the player, has heard him
  void ServeDishSuccess();
  void Leave();
  void LeaveAngry();
  void LeaveAfterVisit();             // he came for something else than a car, and has his answer
  void LeaveTestDrive(bool isAngry);  // from beside the desk
  void CloseOrder();                  // of one who has bought: his seat is free for the next

  // The offer of a test drive, over his head.
  void SetTalkState(GuestTalkStateEnum state) { talkState = state; }
  void ShowTalk();
  void RemoveTalkItem();

  DemandItem* GetDemandItem() const;  // null when he asks for nothing
  void RemoveDemandItem();
  void ShowAngryClickItem();
  void RemoveAngryClickItem();
  void PlayComfortEffect();

  void ShowWordBubbleByWord(const std::string& showWord, bool angry);

  bool CanDoHotSellSettle() const;  // a fever pays for him
  void CoinFluteState(bool state);  // coins stream out of him while it does

  void UpdateSpeed() override;
  std::string GetAniName(AniFlow aniFlow) const override;

  void AniSit(int playTime = LOOP, Action complete = nullptr);
  void AniStand(int playTime = LOOP, Action complete = nullptr);
  void AniWalk(int playTime = LOOP, Action complete = nullptr);
  void AniWalkHappy(int playTime = LOOP, Action complete = nullptr);
  void AniWalkAngry(int playTime = LOOP, Action complete = nullptr);
  void AniAngry(int playTime = LOOP, Action complete = nullptr);
  void AniHappy(int playTime = LOOP, Action complete = nullptr);
  void AniEat(int playTime = LOOP, Action complete = nullptr);
  void AniTouchCar(int playTime = LOOP, Action complete = nullptr);
  void AniTalk(int playTime = LOOP, Action complete = nullptr);
  bool IsAngry() const;  // by his latest pose

 private:
  void EndState();  // he is busy with nothing any more
  void TakeSeat(Seat* guestSeat);
  void ShowDemand();
  void OnDemandClick();
  void PlayNormalOrderEffect();
  void OnTalkClick();
  void Pose(GuestAniEnum ani, int playTime, Action complete);

  std::map<GuestStateEnum, std::unique_ptr<GuestStateMachineBase>> stateMachineMap;
  GuestStateMachineBase* curStateMachine = nullptr;
  bool hadSetDemand = false;
  bool demandWaiting = false;
  Ref<DemandItem> demandItem;
  GuestTalkStateEnum talkState = GuestTalkStateEnum::CLOSE;
  Ref<GuestTalkBubble> talkItem;
  Ref<Object> coinFluteEffector;
  Ref<GuestAngryClickItem> guestAngryClickItem;
};

}  // namespace Tamber
