#pragma once

#include "kit/tutorial_finger.h"

namespace Tamber {

// Points once at the way to the workshop, as soon as it is open and its button can be seen.
class AfterSellTutorial : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<AfterSellTutorial> instance;
  Ref<TutorialFinger> finger;
  COMPONENT(AfterSellTutorial, Component, finger)

  void Init();

  void OnCreate() override { instance = this; }

 private:
  void PointAtButton();
  void OnAfterSellBtnClickEvent();

  bool hasInit = false;
};

}  // namespace Tamber
