#pragma once

#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/stage_marks.h"

namespace Tamber {

// Beside the reputation bar: what the stage of the reputation, and those next to it, do to the profit.
class ReputationIntroduceWindow : public WindowBase, public Takes<float, float> {
 public:
  Ref<Object> introduceTransform;
  Ref<LocalizationText> lastStageEffectText, currentStageEffectText, nextStageEffectText,
      maxReputationStageText;
  Ref<StageMarks> lastStageMarks, currentStageMarks, nextStageMarks;
  COMPONENT(ReputationIntroduceWindow, WindowBase, introduceTransform, lastStageEffectText,
            currentStageEffectText, nextStageEffectText, maxReputationStageText, lastStageMarks,
            currentStageMarks, nextStageMarks)

  void Init(float reputationBarPos_x, float reputationBarPos_y) override;

  void OnCreate() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }
};

}  // namespace Tamber
