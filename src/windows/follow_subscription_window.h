#pragma once

#include "data/constants/user_module_config.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// The account that has news of the game.
class FollowSubscriptionWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<LocalizationText> followText;
  COMPONENT(FollowSubscriptionWindow, WindowBase, followText)
  METHODS(FollowSubscriptionWindow, OnCloseBtnClick)

  void OnStart() override {
    followText->SetNonLocalizationParam({UserModuleConfig::DEFAULT_FEEDBACK_WECHAT});
  }
  void OnCloseBtnClick() override { Close(); }
};

}  // namespace Tamber
