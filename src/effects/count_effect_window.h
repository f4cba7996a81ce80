#pragma once

#include <string>
#include <vector>

#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// Counts down over the whole screen, says a last word and goes.
//   auto* window = WindowMgr::instance->Show<CountEffectWindow>(1);
//   window->StartCountDown(3, "GO!", 200, "FFFFFF", "000000", 1, 1);
//   window->onWindowRemove.AddListener(this, [this](WindowBase*) { Drive(); });
class CountEffectWindow : public WindowBase {
 public:
  Ref<Label> countDownText;
  Ref<Object> radio;  // takes the taps of the whole screen
  Ref<Object> plate;
  std::vector<Ref<LocalizationText>> lines;  // of the radio, the latest last
  COMPONENT(CountEffectWindow, WindowBase, countDownText, radio, plate, lines)
  METHODS(CountEffectWindow, CloseWindow, Hurry)

  MulticastEvent<> onCount;  // another number, or the last word

  // Lets somebody comment on each number over the radio, with the texts of these keys. A player who can't
  // wait may then tap, and the count goes on at once. To be called before the count starts.
  void SetComments(std::vector<std::string> keys);
  // Colours are RRGGBB. The first step comes after invokeTime seconds, then one every repeatRateTime.
  void StartCountDown(int countdownSecond, const std::string& finalStr, int textFontSize,
                      const std::string& textColor, const std::string& outlineColor, float invokeTime,
                      float repeatRateTime);
  void CloseWindow() { Close(); }

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void CountDown();
  void Hurry();
  void Show(const std::string& text);
  void FitBang();
  void Comment();

  int countDown = 0;
  float period = 1;
  std::string finalShowStr;
  RoutineHandle counting;
  std::vector<std::string> comments;
  std::size_t commented = 0;  // so many of them have been said
};

}  // namespace Tamber
