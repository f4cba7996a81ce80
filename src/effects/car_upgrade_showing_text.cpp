/*
 * Shows a text that fades in and out, in two forms. The first Play adds a turning light, takes its
 * colours from the car's level and keeps the words within the view; the second puts the text where
 * it is told, in the given colour. Both call Stop first, so that a new text replaces a running
 * one, and both end in Appear.
 */
#include "effects/car_upgrade_showing_text.h"

#include "data/lookup.h"
#include "engine/text/text.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

namespace {

// A car's name and what has become of it stand below each other.
std::string BreakAfterName(std::string text) {
  constexpr std::string_view DOT = "·";
  // Only the first dot becomes a line break, and a text without one stays as it is. The dot takes
  // more than one byte in UTF-8, hence DOT.size().
  const std::size_t dot = text.find(DOT);
  return dot == std::string::npos ? text : text.replace(dot, DOT.size(), "\n");
}

}  // namespace

void CarUpgradeShowingText::Play(const std::string& text, int upgradeCarLevel, Vec2 startPos,
                                 std::function<void()> complete) {
  constexpr float TURN_DEGREES = -270, TURN_SECONDS = 3;
  Stop();
  GetObject().SetPosition(startPos);
  // Level 1 looks up index 0.
  textBgLightImg->color = NearestValue(upgradeCarLevelToBgLightColorList, upgradeCarLevel - 1);
  Object& light = textBgLightImg->GetObject();
  light.SetActive(true);
  // An earlier run may have left the light turned.
  light.SetLocalRotation({});
  tween::RotateBy(&light, TURN_DEGREES, TURN_SECONDS);
  const std::string lines = BreakAfterName(text);
  // The words are measured with the line break already in, since that makes them narrower.
  PlaceWords(lines);
  Appear(lines, NearestValue(upgradeCarLevelToOutlineColorList, upgradeCarLevel - 1),
         [this, complete = std::move(complete)] {
           // Only this form calls Free at its end; the other leaves what follows to the caller's
           // function.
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

// The light stays above the car.
void CarUpgradeShowingText::PlaceWords(const std::string& text) {
  constexpr float RIM = 0.15f;
  const TextStyle style{.fontSize = displayText->fontSize, .isBold = true, .outline = displayText->outline};
  // Half the width in world units plus the rim: a text 4 units wide gives 2.15.
  const float half = MeasureText(text, style).x / PIXELS_PER_UNIT / 2 + RIM;
  displayText->GetObject().SetPosition(ClampToView(GetObject().Position(), half, half));
}

void CarUpgradeShowingText::Appear(const std::string& text, Color outlineColor, std::function<void()> end) {
  constexpr float FADE_SECONDS = 0.5f, FADE_OUT_AT = 1.5f;
  displayText->text = text;
  displayText->outlineColor = outlineColor;
  auto* group = Get<CanvasGroup>();
  auto show = tween::MakeSequence(this);
  show->Append(tween::Fade(group, 1, FADE_SECONDS));
  // Counted from the start of the sequence: visible in full from 0.5 to 1.5 seconds, gone at 2.
  show->Insert(FADE_OUT_AT, tween::Fade(group, 0, FADE_SECONDS));
  show->OnComplete([end = std::move(end)] {
    if (end) end();
  });
}

void CarUpgradeShowingText::Stop() {
  tween::Kill(this);
  // The light's turning runs on its own object, so ending the tweens of this component would not
  // stop it.
  tween::Kill(&textBgLightImg->GetObject());
  textBgLightImg->GetObject().SetActive(false);
  // The fade in Appear has to begin from nothing, even when the last text was cut short.
  Get<CanvasGroup>()->alpha = 0;
}

}  // namespace Tamber
