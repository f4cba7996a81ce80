/*
 * Runs a timer that shows one number after another, then the last word, and closes the window one
 * step later. Each step goes through Show, which sets the text, fits the picture behind it,
 * restarts the pop and moves the radio on by one comment. SetComments has to come before
 * StartCountDown, because the starting number is shown, and commented on, at once.
 */
#include "effects/count_effect_window.h"

#include <algorithm>

#include "engine/time/tween_functions.h"
#include "engine/ui/rect.h"
#include "framework/color_util.h"

namespace Tamber {

void CountEffectWindow::SetComments(std::vector<std::string> keys) {
  constexpr Vec2 AT_ITS_FEET{0, -225};  // what is about to fly stands in the middle
  constexpr float PAUSE = 0.5f, SECONDS = 0.2f;
  comments = std::move(keys);
  radio->SetActive(true);
  plate->SetLocalScale({});  // until the button below it has gone down
  tween::Scale(plate, 1, SECONDS)->SetDelay(PAUSE)->SetEase(Ease::OUT_BACK);
  countDownText->GetObject().GetRect()->SetAnchoredPosition(AT_ITS_FEET);
}

void CountEffectWindow::StartCountDown(int countdownSecond, const std::string& finalStr, int textFontSize,
                                       const std::string& textColor, const std::string& outlineColor,
                                       float invokeTime, float repeatRateTime) {
  countDown = countdownSecond;
  finalShowStr = finalStr;
  countDownText->fontSize = static_cast<float>(textFontSize);
  countDownText->color = ColorUtil::GetColor(textColor);
  countDownText->outlineColor = ColorUtil::GetColor(outlineColor);
  Show(std::to_string(countDown));
  period = repeatRateTime;
  // From 3 it takes four steps: 2, 1, the last word, and the one that closes.
  counting = CallEvery(invokeTime, period, [this] { CountDown(); });
}

void CountEffectWindow::Hurry() {
  if (IsClosing()) return;
  counting.Stop();
  // The new timer is set before the step is taken, because that step may be the last one and must
  // stop it.
  counting = CallEvery(period, period, [this] { CountDown(); });
  CountDown();
}

void CountEffectWindow::CountDown() {
  if (--countDown < 0) {
    counting.Stop();
    return Close();
  }
  Show(countDown == 0 ? finalShowStr : std::to_string(countDown));
}

void CountEffectWindow::Show(const std::string& text) {
  static constexpr float FROM_SCALE = 1.7f, SECONDS = 0.3f;
  countDownText->SetText(text);
  // Measures the text, so it must follow SetText.
  FitBang();
  tween::Kill(&countDownText->GetObject());
  countDownText->GetObject().SetLocalScale({FROM_SCALE, FROM_SCALE, 1});
  tween::Scale(&countDownText->GetObject(), 1, SECONDS)->SetEase(Ease::OUT_BACK);
  Comment();
  onCount.Invoke();
}

// The bang behind a word is larger than that behind a digit.
void CountEffectWindow::FitBang() {
  // A text 100 wide gets 390 by 216, as 0.43 of the width would be too flat; one 600 wide is held
  // at 740 by about 318.
  constexpr float AROUND = 290, WIDEST = 740, FLATTEST = 216, SHAPE = 0.43f;
  const float width = std::min(countDownText->GetPreferredSize().x + AROUND, WIDEST);
  countDownText->GetObject().GetRect()->SetSize({width, std::max(width * SHAPE, FLATTEST)});
}

// The radio shows the latest comments.
void CountEffectWindow::Comment() {
  if (commented == comments.size()) return;
  ++commented;
  for (std::size_t i = 0; i < lines.size(); ++i) {
    const std::size_t age = lines.size() - 1 - i;
    // With three lines and two comments said, the last line shows the second, the middle one the
    // first, and the top one is left as it is.
    if (age < commented) lines[i]->SetKeyWithParam(comments[commented - 1 - age]);
  }
}

}  // namespace Tamber
