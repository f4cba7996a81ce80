#include "effects/reputation_fly_effect.h"

#include <algorithm>

#include "app/events/user_events.h"
#include "engine/drawing/camera.h"
#include "engine/platform/log.h"
#include "engine/text/text.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/ui_tweens.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void ReputationFlyEffect::Play(int number, Vec2 formPos, Vec2 targetPos, SortingLayerEnum sortingLayerEnum,
                               std::function<void()> complete) {
  constexpr double SILENCE = 10;  // whoever cries does so every few seconds
  constexpr float FADE_SECONDS = 0.15f, JUMP_AT = 0.8f, JUMP_HEIGHT = 0.3f, JUMP_SECONDS = 1;
  const auto end = [this, number, complete = std::move(complete)] {
    if (complete) complete();
    ReputationEventHolder::ON_REPUTATION_EFFECT_END.Invoke(number);
    Free();
  };
  auto* group = Get<CanvasGroup>();
  group->alpha = 0;
  if (number == 0) {
    LogWarning("reputationNum is 0, skip");
    return end();
  }
  const bool isGain = number > 0;
  if (isGain) {
    AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_PRAISE, AudioMgr::DEFAULT_VOLUME);
  } else {
    AudioMgr::instance->PlayFirstOf(AudioEffectEnum::BAD, SILENCE);
  }
  WorldText& text = isGain ? *itemNumPositiveText : *itemNumNegativeText;
  text.text = (isGain ? "+" : "") + std::to_string(number);
  itemNumPositiveText->GetObject().SetActive(isGain);
  itemNumNegativeText->GetObject().SetActive(!isGain);
  itemImg->sortingLayer = text.sortingLayer = SortingLayerEnumUtil::GetName(sortingLayerEnum);

  targetPos.x -= itemImg->GetObject().LocalPosition().x;  // the heart lands there, not the number beside it
  GetObject().SetPosition(PlaceInPicture(formPos, text));
  tween::Fade(group, 1, FADE_SECONDS);
  tween::Jump(&GetObject(), PlaceInPicture(targetPos, text), JUMP_HEIGHT, 1, JUMP_SECONDS)
      ->SetDelay(JUMP_AT)
      ->OnComplete(end);
}

Vec2 ReputationFlyEffect::PlaceInPicture(Vec2 place, const WorldText& number) const {
  constexpr float HALF_HEART = 0.35f;
  const Camera* camera = Camera::Of(GetObject());
  if (!camera) return place;
  const TextStyle style{.fontSize = number.fontSize, .isBold = number.isBold, .outline = number.outline};
  const float left = HALF_HEART - itemImg->GetObject().LocalPosition().x;
  const float right = MeasureText(number.text, style).x / PIXELS_PER_UNIT;
  const Box view = camera->GetView();
  return {std::clamp(place.x, view.x + left, view.x + view.width - right), place.y};
}

}  // namespace Tamber
