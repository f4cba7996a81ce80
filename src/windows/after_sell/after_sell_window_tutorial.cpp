#include "windows/after_sell/after_sell_window_tutorial.h"

#include "services/tutorial_svr.h"

namespace Tamber {

using enum TutorialPositionEnum;

// Things lie close together here: at the rim of one begins the next.
static Spot MiddleOf(Object& thing) {
  Spot middle = Spot::Near(thing);
  middle.thing = nullptr;
  return middle;
}

void AfterSellWindowTutorial::TryShowAcceptGuestTutorial(Object& car) {
  TryShow(AFTER_SELL_ACCEPT_ORDER, MiddleOf(car), "after_sell_tip_accept");
}
void AfterSellWindowTutorial::TryShowPickPropClickTutorial(Object& item) {
  TryShow(AFTER_SELL_PICK_PROP, MiddleOf(item), "after_sell_tip_pick");
}
void AfterSellWindowTutorial::TryShowReceiveRewardClickTutorial(Object& money) {
  TryShow(AFTER_SELL_RECEIVE_REWARD, Spot::Near(money), "after_sell_tip_receive");
}

// One at a time.
void AfterSellWindowTutorial::TryShow(TutorialPositionEnum step, Spot target, const char* text) {
  if (curTutorialPosition != NONE || TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(step)) return;
  curTutorialPosition = step;
  GetObject().SetActive(true);
  tipsText->SetKeyWithParam(text);
  finger->Tap(std::move(target));
}

// Only what has been shown has been learned.
void AfterSellWindowTutorial::TryHideAndFinishTutorial(TutorialPositionEnum tutorialPosition) {
  if (curTutorialPosition != tutorialPosition) return;
  TutorialSvr::INSTANCE->FinishSoftTutorial(tutorialPosition);
  curTutorialPosition = NONE;
  GetObject().SetActive(false);
}

}  // namespace Tamber
