#pragma once

#include <set>

#include "scene/abstract_store_scene_component.h"
#include "scene/staff/waiter.h"

namespace Tamber {

class Guest;
struct Seat;

// Where a waiter receives each guest: with a greeting, or a chat after which some have changed their minds.
class InformationDesk : public AbstractStoreSceneComponent {
 public:
  Ref<Waiter> waiter;
  Ref<Object> guestTalkPoint;
  COMPONENT(InformationDesk, AbstractStoreSceneComponent, waiter, guestTalkPoint)

  bool canGuestLeave = true;              // without a car; not while the player learns the game
  std::set<int> comeColorEggGuestIdList;  // characters who are here with a story

  void Init() override;
  bool IsFree() const { return !isBusy || !serviceGuest; }
  void WelcomeGuest(Guest* guest);
  void SwitchCanGuestLeaveForTutorial(bool canLeave) { canGuestLeave = canLeave; }

 private:
  void WaiterTalkGuest();
  void Greet();
  Routine ShowTalkingBubble();
  void EndTalking();
  void BeFree();
  bool TryReceiveVisitor();
  bool TryReceiveAdPeople();
  bool TryReceiveColorEggPeople();
  void SendToSeat();
  void SendAway();
  void WaiterTalkToGuest(const std::string& content);
  void GuestTalkToWaiter(const std::string& content);
  std::string DrawWelcome() const;

  bool isBusy = false;
  Ref<Guest> serviceGuest;
  Seat* targetSeat = nullptr;
};

}  // namespace Tamber
