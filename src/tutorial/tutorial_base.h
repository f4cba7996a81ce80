#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

class GameTutorial;

// A tutorial that leads step by step. It lives below the overlay, through which it speaks, and goes when it
// is done.
class TutorialBase : public Component {
 public:
  FIELDS_OF(TutorialBase, Component)

  void StartTutorial(GameTutorial* overlay) {
    gameTutorial = overlay;
    SelfStartTutorial();
  }

 protected:
  virtual void SelfStartTutorial() = 0;  // the first step
  void TutorialComplete();               // after it has been recorded as finished

  GameTutorial* gameTutorial = nullptr;
};

}  // namespace Tamber
