#pragma once

#include <functional>

#include "engine/time/routine.h"
#include "tutorial/tutorial_base.h"

namespace Tamber {

// Welcomes the player to his garage, and shows him where his first race begins.
class TutorialRacingSceneStartContest : public TutorialBase {
 public:
  COMPONENT(TutorialRacingSceneStartContest, TutorialBase)

  void SetComplete(std::function<void()> complete) { endComplete = std::move(complete); }

 protected:
  void SelfStartTutorial() override;

 private:
  Routine Lead();
  Routine ShowWordTip(const char* words);
  void ShowClickTip();
  void OnContestBtnClick();
  static void SetCalm(bool isCalm);

  std::function<void()> endComplete;
};

}  // namespace Tamber
