/*
 * Shows a text with an optional icon that rises, fades and goes back to the pool. Play sets the
 * content, place and both tweens; StayBetween measures that content and place, so it belongs after
 * Play.
 */
#include "effects/order_get_coin_effect.h"

#include <algorithm>

#include "engine/drawing/sprite.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void OrderGetCoinEffect::Play(std::string valStr, Vec2 pos, bool showCoinSprite, bool isVip,
                              SortingLayerEnum layer) {
  constexpr float RISE = 0.5f, RISE_SECONDS = 1.2f, FADE_SECONDS = 0.2f;
  if (isVip) valStr += " x2";
  // The VIP suffix is already counted here: "+50" lacks 4 of 7 characters and moves 0.52 to the
  // right, while "+50 x2" lacks 1 and moves 0.13.
  const auto missing = TEXT_OFFSET_COUNT - static_cast<int>(valStr.size());
  if (missing > 0) pos.x += static_cast<float>(missing) * OFFSET_RATE;  // short ones stay in the middle
  tmp->text = std::move(valStr);
  iconSpriteRenderer->SetSprite(FindSprite(isVip ? vipIcon : normalIcon));
  iconSpriteRenderer->GetObject().SetActive(showCoinSprite);
  iconSpriteRenderer->sortingLayer = tmp->sortingLayer = SortingLayerEnumUtil::GetName(layer);

  GetObject().SetPosition(pos);
  auto* group = Get<CanvasGroup>();
  group->alpha = 1;
  // Starts after 1 second, so the fade ends together with the rise.
  tween::Fade(group, 0, FADE_SECONDS)->SetDelay(RISE_SECONDS - FADE_SECONDS);
  tween::Value<Vec3>(
      this, [this] { return GetObject().Position(); },
      [this](const Vec3& at) { GetObject().SetPosition(at); }, {0, RISE}, RISE_SECONDS, true)
      ->SetEase(Ease::OUT_ELASTIC)
      ->OnComplete([this] { Free(); });
}

void OrderGetCoinEffect::StayBetween(float left, float right) {
  constexpr float HALF_ICON = 0.3f;
  const TextStyle style{.fontSize = tmp->fontSize, .isBold = tmp->isBold};
  const float begin = iconSpriteRenderer->GetObject().LocalPosition().x - HALF_ICON;
  const float end = tmp->GetObject().LocalPosition().x + MeasureText(tmp->text, style).x / PIXELS_PER_UNIT;
  const Vec3 place = GetObject().Position();
  // Both ends are offsets from the object: with left 0 and begin -0.8, x is at least 0.8. The
  // space must be as wide as icon and text together, since std::clamp needs its lower bound not to
  // exceed the upper.
  GetObject().SetPosition({std::clamp(place.x, left - begin, right - end), place.y});
}

}  // namespace Tamber
