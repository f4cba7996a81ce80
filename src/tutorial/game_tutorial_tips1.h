#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/time/tween.h"
#include "framework/localization_text.h"
#include "kit/spot.h"

namespace Tamber {

// What the tutor says: one short sentence on a card, and an arrow if a tap is all that he waits for. The card
// stays on the screen, wherever it is put.
class GameTutorialTips1 : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Label> tipsText;
  Ref<LocalizationText> tipsLocalText;  // on the same text
  Ref<Object> arrowTransform, arrowLine;
  COMPONENT(GameTutorialTips1, Component, tipsText, tipsLocalText, arrowTransform, arrowLine)

  // Each appears a moment later, unless it is hidden by then.
  void Show(Spot at, const std::string& text, bool isShowClickToNext);
  void ShowLocal(Spot at, const std::string& key, bool isShowClickToNext,
                 const std::vector<std::string>& paramList = {});
  void Hide();
  void SetMinFontSize(float fontsize) { tipsText->smallestFontSize = fontsize; }

  void OnFrame() override { Place(); }

 private:
  void AppearSoon(Spot at, bool isShowClickToNext, std::function<void()> write);
  void Place();
  void SetArrow(bool isShown);

  Spot place{Vec2()};
  RoutineHandle appearance;
  TweenHandle bounce;
};

}  // namespace Tamber
