#pragma once

#include <set>

#include "data/enums/tutorial_enums.h"
#include "kit/tutorial_finger.h"

namespace Tamber {

// Points newcomers in the first showroom at the car that they can afford next: at one to improve, then at one
// to unlock, until they have done each once.
class SoftTutorial : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<SoftTutorial> instance;
  Ref<TutorialFinger> hotSellFinger;
  COMPONENT(SoftTutorial, Component, hotSellFinger)

  // Another hint has the finger as long as it gives a place for it.
  void LendFinger(const std::function<Vec2()>& place, bool isHeld);

  void Init();  // once, however often it is called
  void CheckAll();
  void ShowHotSellFinger(Spot pos) { hotSellFinger->Tap(std::move(pos)); }
  void CancelHotSellFinger() { hotSellFinger->Hide(); }

  void OnCreate() override { instance = this; }

 private:
  void SetDragged(bool state);
  void CancelFinger();
  TutorialPositionEnum FindPosition() const;
  void PointAtCar();
  void Finish(TutorialPositionEnum hint);

  bool usingHandTutorial = false;  // the finger is lent
  bool hasInit = false;
  bool isDrag = false;
  TutorialPositionEnum nowType = TutorialPositionEnum::NONE;
  std::set<TutorialPositionEnum> given;  // shown, and not yet followed
};

}  // namespace Tamber
