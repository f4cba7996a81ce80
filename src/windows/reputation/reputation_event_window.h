#pragma once

#include <string>
#include <vector>

#include "data/enums/feature_enums.h"
#include "data/tables/reputation_config.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/reward_ad_button.h"
#include "kit/stage_marks.h"

namespace Tamber {

// Somebody offers to lift the reputation, for an advertisement. It counts for the day only when that was
// watched.
class ReputationEventWindow : public WindowBase {
 public:
  Ref<LocalizationText> effectText, numTipText, profitNow, profitThen;
  Ref<StageMarks> marksNow, marksThen;
  Ref<RewardAdButton> adButton;
  FIELDS_OF(ReputationEventWindow, WindowBase, effectText, numTipText, profitNow, profitThen, marksNow,
            marksThen, adButton)
  METHODS(ReputationEventWindow, Accept)

  void OnCreate() override;
  void OnStart() override;

 protected:
  virtual ReputationEventTypeEnum GetEvent() const = 0;
  // What fills the gaps of the sentence that says what he offers.
  virtual std::vector<std::string> Describe(const ReputationEventConfig& offer) const = 0;

 private:
  void ShowRise();
  void Accept();  // the advertisement was watched
};

// The reputation has fallen into a hole, and a master of good words pulls it out.
class ReputationEmergencyEventWindow : public ReputationEventWindow {
 public:
  COMPONENT(ReputationEmergencyEventWindow, ReputationEventWindow)

 protected:
  ReputationEventTypeEnum GetEvent() const override { return ReputationEventTypeEnum::EMERGENCY; }
  std::vector<std::string> Describe(const ReputationEventConfig& offer) const override;
};

// It is so good that a secret admirer wants to make it better still.
class ReputationSecretEventWindow : public ReputationEventWindow {
 public:
  COMPONENT(ReputationSecretEventWindow, ReputationEventWindow)

 protected:
  ReputationEventTypeEnum GetEvent() const override { return ReputationEventTypeEnum::SECRET; }
  std::vector<std::string> Describe(const ReputationEventConfig& offer) const override;
};

}  // namespace Tamber
