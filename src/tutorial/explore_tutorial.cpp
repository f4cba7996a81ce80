#include "tutorial/explore_tutorial.h"

#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "engine/objects/world.h"
#include "engine/time/tween_functions.h"
#include "home/home_camera_mgr.h"
#include "services/explore_svr.h"
#include "services/tutorial_svr.h"
#include "windows/explore/explore_tutorial_window.h"

namespace Tamber {

void ExploreTutorial::Init() {
  if (TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(TutorialPositionEnum::EXPLORE)) return;
  ExploreEventHolder::ON_CAN_EXPLORE.RemoveListeners(this);
  ExploreEventHolder::ON_EXPLORE_BTN_CLICK.RemoveListeners(this);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.RemoveListeners(this);
  ExploreEventHolder::ON_CAN_EXPLORE.AddListener(this, &ExploreTutorial::OnCanExploreEvent);
  ExploreEventHolder::ON_EXPLORE_BTN_CLICK.AddListener(this, &ExploreTutorial::OnExploreBtnClickEvent);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, [this](SceneTypeEnum) { OnSwitchScene(); });
  OnCanExploreEvent();
}

// Every second tells that there is a chance; the finger comes once.
void ExploreTutorial::OnCanExploreEvent() {
  if (exploreFinger->IsShown() || !ExploreSvr::INSTANCE->CanStartExplore()) return;
  exploreBtn = World::Current().Find("exploreBtn");
  if (!exploreBtn) return;
  ExploreTutorialWindow::needExploreTutorial = true;
  constexpr Vec2 ON_ITS_PICTURE{0, 0.3f};
  exploreFinger->Tap(Spot::Near(*exploreBtn, ON_ITS_PICTURE));
  PlayShakeAnim();
}

void ExploreTutorial::PlayShakeAnim() {
  shakeTweener = tween::PunchRotation(exploreBtn, -20, 1, 5, 2)
                     ->SetEase(Ease::LINEAR)
                     ->SetDelay(0.5f)
                     ->OnComplete([this] { PlayShakeAnim(); });
}

void ExploreTutorial::CancelExploreFinger() {
  exploreFinger->Hide();
  if (shakeTweener) shakeTweener->Kill();
  if (exploreBtn) exploreBtn->SetLocalRotation({});
}

void ExploreTutorial::OnSwitchScene() {
  if (HomeCameraMgr::instance->GetCurSceneType() == SceneTypeEnum::STORE_SCENE) return OnCanExploreEvent();
  CancelExploreFinger();
}

// The hint is given, and the windows that open now explain themselves.
void ExploreTutorial::OnExploreBtnClickEvent() {
  TutorialSvr::INSTANCE->FinishSoftTutorial(TutorialPositionEnum::EXPLORE);
  CancelExploreFinger();
  ExploreEventHolder::ON_CAN_EXPLORE.RemoveListeners(this);
  ExploreEventHolder::ON_EXPLORE_BTN_CLICK.RemoveListeners(this);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.RemoveListeners(this);
}

}  // namespace Tamber
