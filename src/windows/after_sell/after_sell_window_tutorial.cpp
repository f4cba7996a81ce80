#include "windows/after_sell/after_sell_window_tutorial.h"

#include "services/tutorial_svr.h"

namespace Tamber {

using enum TutorialPositionEnum;

void AfterSellWindowTutorial::TryShowAcceptGuestTutorial(Object& car) {
  TryShow(AFTER_SELL_ACCEPT_ORDER, car, "after_sell_tip_accept");
}
void AfterSellWindowTutorial::TryShowPickPropClickTutorial(Object& item) {
  TryShow(AFTER_SELL_PICK_PROP, item, "after_sell_tip_pick");
}
void AfterSellWindowTutorial::TryShowReceiveRewardClickTutorial(Object& money) {
  TryShow(AFTER_SELL_RECEIVE_REWARD, money, "after_sell_tip_receive");
}

// One at a time.
void AfterSellWindowTutorial::TryShow(TutorialPositionEnum step, Object& target, const char* text) {
  if (curTutorialPosition != NONE || TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(step)) return;
  curTutorialPosition = step;
  GetObject().SetActive(true);
  tipsText->SetKeyWithParam(text);
  finger->Tap(Spot::Near(target));
}

void AfterSellWindowTutorial::TryHideAndFinishTutorial(TutorialPositionEnum tutorialPosition) {
  if (curTutorialPosition == NONE) return;
  TutorialSvr::INSTANCE->FinishSoftTutorial(tutorialPosition);
  curTutorialPosition = NONE;
  GetObject().SetActive(false);
}

}  // namespace Tamber
