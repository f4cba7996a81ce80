#include "app/game_views.h"
#include "home/waiter_tips/waiter_tips.h"
#include "tutorial/game_tutorial.h"
#include "tutorial/soft_tutorial.h"
#include "tutorial/tutorial_mgr.h"

namespace Tamber {

namespace {

bool IsPointing() {
  return GameTutorial::instance && (GameTutorial::instance->firstLevelUpTipsFinger->IsShown() ||
                                    SoftTutorial::instance->hotSellFinger->IsShown());
}

void PointAt(FirstTapEnum which, Object* button) {
  if (!GameTutorial::instance) return;
  TutorialFinger& finger = which == FirstTapEnum::LEVEL_UP ? *GameTutorial::instance->firstLevelUpTipsFinger
                                                           : *SoftTutorial::instance->hotSellFinger;
  if (!button) return finger.Hide();
  if (finger.IsShown()) return;
  // Below the right end of the button for the next level the hand hides neither hearts nor mechanics.
  constexpr float ABOVE_LOWER_RIM = 0.14f;
  const float aside = which == FirstTapEnum::LEVEL_UP ? 1 : 0;
  finger.Tap(Spot::Near(*button, {aside, ABOVE_LOWER_RIM}));
  // Nobody speaks of something else meanwhile.
  if (WaiterTips* waiter = WaiterTips::instance; waiter && waiter->IsShowing()) waiter->HideTips();
}

const Answers answers([](GameViews& views) {
  views.isInHardTutorial = [] { return GameTutorial::instance && GameTutorial::instance->isInHardTutorial; };
  views.watchForTutorials = TutorialMgr::Init;
  views.showBeginnerTutorial = TutorialMgr::ShowTutorialBeginner;
  views.startFingerHints = TutorialMgr::OnSoftTutorial;
  views.welcomeCarModel = TutorialMgr::ShowTutorialCarModel;
  views.pointAt = PointAt;
  views.isPointing = IsPointing;
  views.pointForHint = [](const auto& place, bool isHeld) {
    if (SoftTutorial::instance) SoftTutorial::instance->LendFinger(place, isHeld);
  };
});

}  // namespace

}  // namespace Tamber
