#pragma once

#include <memory>

#include "data/enums/person_enums.h"
#include "engine/particles/particles.h"
#include "scene/king/big_stomach_king_order_data.h"
#include "scene/person/person_base.h"

namespace Tamber {

class GuestWordBubbleItem;

// A guest who buys forty cars at once. He is offered to the player, and when he may come he falls from the
// sky onto a seat. There he eats diamonds while waiter after waiter hands him a key and he pays for each. In
// the end a convoy of trucks takes him and his cars home.
class BigStomachKing : public GuestBase {
 public:
  Ref<Armature> bigDishGuestJumpInRiftAnimator;  // cracks in the floor
  Ref<Particles> eatBambooEffect;
  COMPONENT(BigStomachKing, GuestBase, bigDishGuestJumpInRiftAnimator, eatBambooEffect)

  using Order = std::shared_ptr<BigStomachKingOrderData>;
  void Init(StoreSceneFacade* theFacade, Order theOrder, BigStomachKingAppearReasonEnum reasonEnum);

  void ChooseSeat(Seat* guestSeat, bool goToSeat) override;
  const Seat* GetSeat() const { return seat; }  // null before he has one
  Vec2 GetWaiterPlace() const;                  // where he is handed the keys

  // What his waiters do.
  void OnServeFirstDish() { SwitchState(BigStomachKingStateEnum::EAT_DISH); }
  void OnServeDish(const ItemConfig& item);
  void EatComplete();  // the last one has served

  std::string GetAniName(AniFlow ani) const override;
  void ResetSortLayer() override;

 private:
  enum class AniEnum { STAND, WALK, SIT, SIT_AND_HAPPY, EAT, IN };

  void SwitchState(BigStomachKingStateEnum state);
  void WaitForEmptySeat();
  Vec2 GetPlace() const;
  void JumpToSeat();
  int TakeReputation();  // what his visit adds to it, once
  void SitDown();
  void WaitForDish();
  void ShowEarning() const;
  void LeaveSoon();

  void ReserveSeat();
  void OnAccept();
  void OnRefuse();
  void ShowRandomWord();
  void HideWord();
  Routine EatAgainAndAgain();
  void Leave();
  void GetPickedUp();
  void Remove() { GetObject().Destroy(); }

  Ref<StoreSceneFacade> facade;
  Order orderData;
  BigStomachKingAppearReasonEnum appearReasonEnum{};
  BigStomachKingStateEnum curState =
      BigStomachKingStateEnum::EAT_COMPLETE_LEAVE;  // so that a visit can begin
  Seat* seat = nullptr;
  bool isGoToSeatAfterChooseSeat = false;  // he may come as soon as there is a seat
  bool hasGivenReputation = false;
  BigNumber orderTotalEarn;  // what he has paid so far
  Ref<GuestWordBubbleItem> wordBubble;
  RoutineHandle intervalPlayEatTask;
};

}  // namespace Tamber
