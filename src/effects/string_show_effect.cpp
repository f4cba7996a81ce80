#include "effects/string_show_effect.h"

#include "engine/time/tween_functions.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void StringShowEffect::Init(const std::string& str, Vec2 pos, Vec3 change, float time, float delay) {
  constexpr float FADE_IN = 0.5f, STAY = 0.2f, FADE_OUT = 0.3f;  // shares of the time
  text->text = str;
  text->color = usualColor;
  auto* group = Get<CanvasGroup>();
  group->alpha = 0;
  show = tween::MakeSequence(this);
  show->Append(tween::Fade(group, 1, FADE_IN * time)->SetEase(Ease::LINEAR));
  show->AppendInterval(STAY * time);
  show->Append(tween::Fade(group, 0, FADE_OUT * time)->SetEase(Ease::LINEAR));
  show->OnComplete([this, delay] { FreeLater(delay); });
  GetObject().SetPosition(pos);
  show->Insert(0, tween::Value<Vec3>(
                      this, [this] { return GetObject().Position(); },
                      [this](const Vec3& at) { GetObject().SetPosition(at); }, change, time, true));
}

void StringShowEffect::MakeRoom() {
  constexpr float HASTE = 3;
  show->SetTimeScale(HASTE);
}

void StringShowEffect::SetColor(Color color) {
  color.a = text->color.a;
  text->color = color;
}

}  // namespace Tamber
