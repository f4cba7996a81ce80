#include "tutorial/tutorial_racing_scene_start_contest.h"

#include "app/events/app_events.h"
#include "home/garage/home_racing_contest_button.h"
#include "home/home_camera_mgr.h"
#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "scene/king/special_guest_mgr.h"
#include "tutorial/game_tutorial.h"

namespace Tamber {

namespace {

// The overlay asks for places of the showrooms' world, whatever part of the garage the camera shows.
Spot InShowrooms(Spot inUi) {
  return [=] { return HomeCameraMgr::instance->GetUIToStoreSceneWorldPos(inUi()); };
}

}  // namespace

void TutorialRacingSceneStartContest::SelfStartTutorial() {
  if (HomeCameraMgr::instance->GetCurSceneType() != SceneTypeEnum::RACING_SCENE) {
    LogError("cur scene is not RacingScene");
    return TutorialComplete();  // it is offered again at the next visit
  }
  SetCalm(true);
  gameTutorial->StartHardTutorial();
  StartRoutine(Lead());
}

void TutorialRacingSceneStartContest::SetCalm(bool isCalm) {
  WaiterHeadTipsMgr::SafeGetIns(
      [=](WaiterHeadTipsMgr& mgr) { mgr.SetCanShow(!isCalm); },
      isCalm ? "TutorialRacingSceneStartContest.OnInit" : "TutorialRacingSceneStartContest.OnComplete");
  HomeCameraMgr::instance->LockAll(isCalm);
  SpecialGuestMgr::INSTANCE->SwitchBigStomachKingCountDown(!isCalm);
}

Routine TutorialRacingSceneStartContest::Lead() {
  gameTutorial->FocusByAnchoredPosition(Vec2(), {}, FocusShape::BLACK);
  gameTutorial->ShowGameTutorialMaskLayer();
  co_await ShowWordTip("tutorial_racing_scene_1");
  co_await ShowWordTip("tutorial_racing_scene_2");
  ShowClickTip();
}

Routine TutorialRacingSceneStartContest::ShowWordTip(const char* words) {
  gameTutorial->ShowTipsLocal(InShowrooms(Vec2()), words, false);
  co_await Called([this](auto done) { gameTutorial->ShowEveryWhereClickLayer(done, false); });
  gameTutorial->HideEveryWhereClickLayer();
}

void TutorialRacingSceneStartContest::ShowClickTip() {
  const HomeRacingContestButton& button = *HomeRacingContestButton::instance;
  const Spot place = [&button] { return button.GetUICameraWorldPos(); };
  const Vec2 size = button.GetBtnSize();
  gameTutorial->FocusByWorldPos(InShowrooms(place), size, FocusShape::ROUND_BOX1);
  gameTutorial->ShowLightBoard(InShowrooms(place), size, FocusShape::ROUND_BOX);
  gameTutorial->ShowTipsLocal(InShowrooms(Vec2()), "tutorial_racing_scene_3", false);
  gameTutorial->ShowClickFinger(Spot::Near(button.GetObject()));
  HomeRacingButtonEventHolder::ON_CONTEST_BTN_CLICK.AddListener(
      this, &TutorialRacingSceneStartContest::OnContestBtnClick);
}

// The button goes on to open its window.
void TutorialRacingSceneStartContest::OnContestBtnClick() {
  SetCalm(false);
  if (endComplete) endComplete();
  TutorialComplete();
}

}  // namespace Tamber
