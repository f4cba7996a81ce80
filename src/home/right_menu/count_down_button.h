#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"

namespace Tamber {

// A button whose label turns into a clock while something runs.
class CountDownButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<LocalizationText> originText;
  Ref<Label> countDownText;
  COMPONENT(CountDownButton, Component, originText, countDownText)

  void Init(const std::string& buttonKey, std::int64_t countDownTimeMs);
  void RefreshCountDownTime(std::int64_t countDownTimeMs);
  void SwitchState(bool isCountDown);
  bool IsCountDown() const;
};

}  // namespace Tamber
