#pragma once

#include "engine/ui/label.h"
#include "framework/big_number.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/reward_ad_button.h"
#include "kit/stage_marks.h"

namespace Tamber {

// Celebrates the best reputation so far and the coins that it has earned: three times as many for an
// advertisement.
class ReputationNewLevelWindow : public WindowBase, public Takes<int, int, BigNumber> {
 public:
  static constexpr int AD_REWARD_MULTIPLE = 3;

  Ref<StageMarks> stageMarks;
  Ref<LocalizationText> lastStageEffectText, currentStageEffectText;
  Ref<Label> rewardNumText;
  Ref<RewardAdButton> rewardAdButton;
  Ref<Object> closeBtn;
  COMPONENT(ReputationNewLevelWindow, WindowBase, stageMarks, lastStageEffectText, currentStageEffectText,
            rewardNumText, rewardAdButton, closeBtn)
  METHODS(ReputationNewLevelWindow, Receive, ReceiveMultiple)

  void Init(int oldStage, int newStage, BigNumber coinNum) override;

 private:
  void Receive();
  void ReceiveMultiple();  // the advertisement was watched
  void CloseWithCoins();

  int currentStage = 0;
  BigNumber rewardCoinNum;
};

}  // namespace Tamber
