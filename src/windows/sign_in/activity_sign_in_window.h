#pragma once

#include "windows/sign_in/sign_in_window.h"

namespace Tamber {

// The whole calendar of a festival.
class ActivitySignInWindow : public SignInWindow {
 public:
  Ref<LocalizationText> activityOpenTipText;
  COMPONENT(ActivitySignInWindow, SignInWindow, activityOpenTipText)

  void OnStart() override;

 private:
  void ShowPeriod();
  bool HasRewardForToday() const override;
  void ReceiveSignInReward() override;
  void LeaveTo(WindowBase& modelShow) override;
};

}  // namespace Tamber
