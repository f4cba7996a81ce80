#include "windows/racing/racing_car_attribute_item.h"

#include "data/constants/racing_module_config.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void RacingCarAttributeItem::Show(const RacingCarConfig& config, const RacingCarData& car) {
  constexpr int CEILING = RacingModuleConfig::RACING_CAR_MAX_DISPLAY_LIMIT_ATTRIBUTE_VALUE;
  constexpr float GROW_SECONDS = 0.4f, SWELL = 0.5f;
  const RacingAttribute& attribute = *FindBy(RACING_ATTRIBUTES, &RacingAttribute::type, carAttribute);
  const int value = car.*attribute.value, limit = config.*attribute.limit;
  if (limit > CEILING) LogError("检查或修改配置，车辆配置属性上限大于视图的显示:{0}", limit);
  const auto share = [](int points) {
    return std::min(static_cast<float>(points) / static_cast<float>(CEILING), 1.0f);
  };
  attributeNameText->SetKeyWithParam(RacingAttributeTypeEnumHelper::GetName(carAttribute));
  attributeLimitProgressImg->fillAmount = share(limit);
  attributeMaxText->SetActive(value >= limit);
  const int before = std::exchange(shownValue, value);
  if (before == value) return;
  attributeValueText->SetText(std::to_string(value));
  if (before < 0) {
    attributeCurProgressImg->fillAmount = share(value);
    return;
  }
  Object& text = attributeValueText->GetObject();
  tween::Kill(&text, true);
  tween::PunchScale(&text, {SWELL, SWELL}, GROW_SECONDS, 3);
  tween::Number(attributeCurProgressImg, attributeCurProgressImg->fillAmount, share(value), GROW_SECONDS,
                [this](float fill) { attributeCurProgressImg->fillAmount = fill; });
  ShowGain(value - before);
}

void RacingCarAttributeItem::ShowGain(int points) {
  constexpr float POP = 0.4f, STAY = 1.2f, FADE = 0.4f, SWELL = 0.6f;
  Object& gain = gainText->GetObject();
  tween::Kill(&gain, true);
  tween::Kill(gainText);
  gainText->SetText(fmt::format("+{}", points));
  gainText->color.a = 1;
  gain.SetActive(true);
  tween::PunchScale(&gain, {SWELL, SWELL}, POP, 2);
  tween::Fade(gainText, 0, FADE)->SetDelay(STAY);
}

}  // namespace Tamber
