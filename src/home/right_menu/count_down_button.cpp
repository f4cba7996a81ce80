#include "home/right_menu/count_down_button.h"

#include "engine/objects/object.h"
#include "framework/date_util.h"

namespace Tamber {

void CountDownButton::Init(const std::string& buttonKey, std::int64_t countDownTimeMs) {
  originText->SetKeyWithParam(buttonKey);
  RefreshCountDownTime(countDownTimeMs);
}

void CountDownButton::RefreshCountDownTime(std::int64_t countDownTimeMs) {
  constexpr int MS_PER_SECOND = 1000;
  countDownText->SetText(DateUtil::ConvertSecond(countDownTimeMs / MS_PER_SECOND));
  SwitchState(countDownTimeMs > 0);
}

void CountDownButton::SwitchState(bool isCountDown) {
  countDownText->GetObject().SetActive(isCountDown);
  originText->GetObject().SetActive(!isCountDown);
}

bool CountDownButton::IsCountDown() const { return countDownText->GetObject().IsSelfActive(); }

}  // namespace Tamber
