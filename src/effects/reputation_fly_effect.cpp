#include "effects/reputation_fly_effect.h"

#include "app/events/user_events.h"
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
  constexpr float HALF_HEART = 0.35f;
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
    AudioMgr::instance->PlayDebounced(AudioEffectEnum::BAD, SILENCE);
  }
  WorldText& text = isGain ? *itemNumPositiveText : *itemNumNegativeText;
  text.text = (isGain ? "+" : "") + std::to_string(number);
  itemNumPositiveText->GetObject().SetActive(isGain);
  itemNumNegativeText->GetObject().SetActive(!isGain);
  itemImg->sortingLayer = text.sortingLayer = SortingLayerEnumUtil::GetName(sortingLayerEnum);

  const float heart = itemImg->GetObject().LocalPosition().x;
  const TextStyle style{.fontSize = text.fontSize, .isBold = text.isBold, .outline = text.outline};
  const float left = HALF_HEART - heart, right = MeasureText(text.text, style).x / PIXELS_PER_UNIT;
  GetObject().SetPosition(ClampToView(formPos, left, right));
  tween::Fade(group, 1, FADE_SECONDS);
  targetPos.x -= heart;  // which lands there, and not the number beside it
  targetPos = ClampToView(targetPos, left, right);
  tween::Jump(&GetObject(), targetPos, JUMP_HEIGHT, 1, JUMP_SECONDS)->SetDelay(JUMP_AT)->OnComplete(end);
}

}  // namespace Tamber
