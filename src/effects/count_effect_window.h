#pragma once

#include <string>

#include "engine/ui/label.h"
#include "framework/window_base.h"

namespace Tamber::inline Scene::inline Effect {

// Counts down over the whole screen, says a last word and goes.
//   auto* window = WindowMgr::instance->Show<CountEffectWindow>(1);
//   window->StartCountDown(3, "GO!", 200, "FFFFFF", "000000", 1, 1);
//   window->onWindowRemove.AddListener(this, [this](WindowBase*) { Drive(); });
class CountEffectWindow : public WindowBase {
 public:
  Ref<Label> countDownText;
  COMPONENT(CountEffectWindow, WindowBase, countDownText)
  METHODS(CountEffectWindow, CloseWindow)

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
  void Show(const std::string& text);

  int countDown = 0;
  std::string finalShowStr;
  RoutineHandle counting;
};

}  // namespace Tamber::inline Scene::inline Effect
