#pragma once

#include "engine/objects/tracked.h"
#include "framework/names.h"

namespace Tamber {

class StoreSceneFacade;

// Holds back all that would disturb the story and the first lesson: guests who come by themselves, offers,
// menus, and drags to other showrooms.
class QuietHome {
 public:
  void Begin();  // in the showroom on screen; twice is like once
  void End();

  // Gives the one guest of the lesson a seat and a waiter while everything else is held back.
  void LetGuestsSit(bool canSit);
  void LetWaitersWork(bool canWork);

 private:
  void SetCalm(bool isCalm);

  bool isQuiet = false;
  bool guestsSit = true;
  Ref<StoreSceneFacade> showroom;
};

}  // namespace Tamber
