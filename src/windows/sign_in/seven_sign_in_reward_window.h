#pragma once

#include "windows/sign_in/sign_in_window.h"

namespace Tamber {

// The everyday calendar, a week at a time.
class SevenSignInRewardWindow : public SignInWindow {
 public:
  Ref<LocalizationText> weekTitleText;
  COMPONENT(SevenSignInRewardWindow, SignInWindow, weekTitleText)

  void OnStart() override;
  void RemoveEvent() override;

 private:
  bool HasRewardForToday() const override;
  void ReceiveSignInReward() override;
  void LeaveTo(WindowBase&) override { Close(); }
};

}  // namespace Tamber
