#pragma once

#include "data/enums/tutorial_enums.h"
#include "framework/localization_text.h"
#include "kit/tutorial_finger.h"

namespace Tamber {

// Leads through the first order: a finger and a sentence for each of its three taps.
class AfterSellWindowTutorial : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<TutorialFinger> finger;
  Ref<LocalizationText> tipsText;
  COMPONENT(AfterSellWindowTutorial, Component, finger, tipsText)

  void TryShowAcceptGuestTutorial(Object& car);
  void TryShowPickPropClickTutorial(Object& item);
  void TryShowReceiveRewardClickTutorial(Object& money);
  void TryHideAndFinishTutorial(TutorialPositionEnum tutorialPosition);

 private:
  void TryShow(TutorialPositionEnum step, Spot target, const char* text);

  TutorialPositionEnum curTutorialPosition = TutorialPositionEnum::NONE;
};

}  // namespace Tamber
