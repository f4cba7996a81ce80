#pragma once

#include "engine/time/tween.h"
#include "kit/tutorial_finger.h"

namespace Tamber {

// Points once at the way to explorations, as soon as there is a chance for one.
class ExploreTutorial : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<ExploreTutorial> instance;
  Ref<TutorialFinger> exploreFinger;
  COMPONENT(ExploreTutorial, Component, exploreFinger)

  void Init();

  void OnCreate() override { instance = this; }

 private:
  void OnCanExploreEvent();
  void OnSwitchScene();
  void OnExploreBtnClickEvent();
  void PlayShakeAnim();
  void CancelExploreFinger();

  Ref<Object> exploreBtn;  // while it is pointed at
  TweenHandle shakeTweener;
};

}  // namespace Tamber
