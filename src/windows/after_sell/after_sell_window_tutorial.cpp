#include "windows/after_sell/after_sell_window_tutorial.h"

#include "services/tutorial_svr.h"

namespace Tamber {

using enum TutorialPositionEnum;

void AfterSellWindowTutorial::TryShowAcceptGuestTutorial(Object& car) {
  constexpr Vec2 ON_THE_ROOF{-0.2f, 1};  // the hand lies below, where the next lane is
  TryShow(AFTER_SELL_ACCEPT_ORDER, Spot::Near(car, ON_THE_ROOF), "after_sell_tip_accept");
}
void AfterSellWindowTutorial::TryShowPickPropClickTutorial(Object& item) {
  Spot middle = Spot::Near(item);
  middle.thing = nullptr;  // at its rim begins the next thing on the shelf
  TryShow(AFTER_SELL_PICK_PROP, std::move(middle), "after_sell_tip_pick");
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
