#include "effects/car_upgrade_showing_text.h"

#include "data/lookup.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void CarUpgradeShowingText::Play(const std::string& text, int upgradeCarLevel, Vec2 startPos,
                                 std::function<void()> complete) {
  constexpr float TURN_DEGREES = -270, TURN_SECONDS = 3;
  Stop();
  GetObject().SetPosition(startPos);
  textBgLightImg->color = NearestValue(upgradeCarLevelToBgLightColorList, upgradeCarLevel - 1);
  Object& light = textBgLightImg->GetObject();
  light.SetActive(true);
  light.SetLocalRotation({});
  tween::RotateBy(&light, TURN_DEGREES, TURN_SECONDS);
  Appear(text, NearestValue(upgradeCarLevelToOutlineColorList, upgradeCarLevel - 1),
         [this, complete = std::move(complete)] {
           Free();
           if (complete) complete();
         });
}

void CarUpgradeShowingText::Play(const std::string& text, Vec2 startPos, Color textColor,
                                 std::function<void()> complete) {
  Stop();
  displayText->GetObject().SetPosition(startPos);
  Appear(text, textColor, std::move(complete));
}

void CarUpgradeShowingText::Appear(const std::string& text, Color outlineColor, std::function<void()> end) {
  constexpr float FADE_SECONDS = 0.5f, FADE_OUT_AT = 1.5f;
  displayText->text = text;
  displayText->outlineColor = outlineColor;
  auto* group = Get<CanvasGroup>();
  auto show = tween::MakeSequence(this);
  show->Append(tween::Fade(group, 1, FADE_SECONDS));
  show->Insert(FADE_OUT_AT, tween::Fade(group, 0, FADE_SECONDS));
  show->OnComplete([end = std::move(end)] {
    if (end) end();
  });
}

void CarUpgradeShowingText::Stop() {
  tween::Kill(this);
  tween::Kill(&textBgLightImg->GetObject());
  textBgLightImg->GetObject().SetActive(false);
  Get<CanvasGroup>()->alpha = 0;
}

}  // namespace Tamber
