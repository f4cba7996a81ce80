#pragma once

#include "scene/guest/guest_ad_bubble.h"
#include "scene/guest/guest_color_egg_talk_bubble.h"
#include "scene/guest/guest_name.h"
#include "scene/guest/guest_states.h"

namespace Tamber {

// Waits beside the desk for a test drive, until his patience ends.
class GuestStateToTestDrive : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
  void ExitState() override;

 private:
  void OnGuestLeave();
};

// Walks to his seat with something else than a car in mind, and waits there for the player.
class GuestStateVisit : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
  void ExitState() override;

 protected:
  virtual void ShowBubble() = 0;
};

// A merchant who pays for watching an advertisement.
class GuestStateToAdPeople : public GuestStateVisit {
 public:
  using GuestStateVisit::GuestStateVisit;
  void EnterState() override;
  void ExitState() override;

 protected:
  void ShowBubble() override;

 private:
  Ref<GuestAdBubble> talkItem;
  const AdPeopleConfig* adPeopleConfig = nullptr;
  Ref<GuestName> guestName;
  bool isCounted = false;  // among the merchants of the newest showroom
};

// Somebody with a story about a hidden egg. He goes as soon as the player knows it, from him or from somebody else.
class GuestStateToColorEggPeople : public GuestStateVisit {
 public:
  using GuestStateVisit::GuestStateVisit;
  void EnterState() override;
  void ExitState() override;

 protected:
  void ShowBubble() override;

 private:
  Ref<GuestColorEggTalkBubble> colorEggTalkBubble;
};

}  // namespace Tamber
