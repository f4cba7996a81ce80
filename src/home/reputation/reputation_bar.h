#pragma once

#include "engine/objects/object.h"
#include "engine/time/tween.h"
#include "engine/types/multicast_event.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"
#include "kit/stage_marks.h"

namespace Tamber {

using UIReputationChangeEvent = MulticastEvent<int>;  // the new value on show

// What people think of the showrooms, as far as the player has seen it: the bar moves when the hearts that
// fly there arrive, not when the reputation changes.
class ReputationBar : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<ReputationBar> instance;
  Ref<StageMarks> stageMarks;
  Ref<Image> reputationIcon, progressBarImage;
  Ref<Label> progressText;
  COMPONENT(ReputationBar, Component, stageMarks, reputationIcon, progressBarImage, progressText)

  UIReputationChangeEvent onReputationChange;

  void Init();
  int GetCurrentReputationValue() const { return currentReputationValue; }
  Vec2 GetReputationIconPos() const { return reputationIcon->GetObject().Position(); }

  void OnCreate() override { instance = this; }

 private:
  void CheckShow();
  void CheckValue() const;
  void OnReputationEffectEnd(int changeVal);
  void RefreshView();
  void RefreshProgress();

  int currentReputationValue = 0;
  int maxReputationValue = 0;
  TweenHandle fillAni;
};

}  // namespace Tamber
