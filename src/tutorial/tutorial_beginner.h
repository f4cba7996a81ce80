#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/enums/person_enums.h"
#include "effects/spotlight.h"
#include "engine/time/routine.h"
#include "kit/spot.h"
#include "tutorial/game_tutorial.h"
#include "tutorial/tutorial_base.h"

namespace Tamber {

class Guest;
class StoreSceneFacade;

// The first lesson: one sale from the greeting to the star, and the next guest. Each step looks at how far
// the guest has come, and not at who brought him there, so a step that is already done is passed over.
class TutorialBeginner : public TutorialBase {
 public:
  COMPONENT(TutorialBeginner, TutorialBase)

  void SetComplete(std::function<void()> action) { completeAction = std::move(action); }

 protected:
  void SelfStartTutorial() override;

 private:
  Routine Lead();
  Routine Greet();
  Routine TakeOrder();
  Routine HurryKitchen();
  Routine PickUpStar();
  Routine CallNextGuest();
  Routine SayGoodbye();
  void Complete();

  Routine WaitForTap();
  Routine WaitForFreeScreen();
  bool HasComeTo(GuestStateEnum state) const;
  // Frames it with light, and says so far above or below it what it is for. The finger touches it so far from its
  // middle.
  void PointAt(const Spot& place, Vec2 touch, const char* words, float distance,
               const std::vector<std::string>& params = {});
  void HideStep(bool staysDark = false);

  Ref<StoreSceneFacade> showroom;
  Ref<Guest> tutorialGuest;
  Spotlight spotlight;
  std::function<void()> completeAction;
};

}  // namespace Tamber
