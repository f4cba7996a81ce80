#include "windows/racing/racing_car_attribute_item.h"

#include "data/constants/racing_module_config.h"
#include "engine/platform/log.h"
#include "engine/ui/rect.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void RacingCarAttributeItem::Init(int startAttribute, int limitAttribute, int curAttribute) {
  startAttributeValue = startAttribute;
  limitAttributeValue = limitAttribute;
  attributeNameText->SetKeyWithParam(RacingAttributeTypeEnumHelper::GetName(carAttribute));
  SetCurAttribute(curAttribute);
}

// All bars have the same scale, so that cars can be compared, unless one goes beyond it.
void RacingCarAttributeItem::SetCurAttribute(int curAttribute) {
  constexpr int CEILING = RacingModuleConfig::RACING_CAR_MAX_DISPLAY_LIMIT_ATTRIBUTE_VALUE;
  if (curAttribute > limitAttributeValue) LogError("curAttributeValue > maxAttributeValue");
  if (limitAttributeValue > CEILING) {
    LogError("检查或修改配置，车辆配置属性上限大于视图的显示:{0}", limitAttributeValue);
  }
  const int value = std::min(curAttribute, limitAttributeValue);
  const auto share = [scale = std::max(CEILING, limitAttributeValue)](int points) {
    return static_cast<float>(points) / static_cast<float>(scale);
  };
  attributeLimitProgressImg->fillAmount = share(limitAttributeValue);
  const float width = attributeLimitProgressImg->GetObject().GetRect()->GetSize().x;
  attributeStartMark->GetRect()->SetCenter({(share(startAttributeValue) - 0.5f) * width, 1});
  attributeStartMark->SetActive(value > startAttributeValue);
  attributeMaxText->SetActive(value == limitAttributeValue);
  attributeValueText->SetText(std::to_string(value));
  const int before = std::exchange(curAttributeValue, value);
  if (before >= 0 && before != value) return Grow(share(value));
  attributeCurProgressImg->fillAmount = share(value);
}

void RacingCarAttributeItem::Grow(float fill) {
  constexpr float SECONDS = 0.4f, SWELL = 0.5f;
  Object& text = attributeValueText->GetObject();
  tween::Kill(&text, true);
  tween::PunchScale(&text, {SWELL, SWELL}, SECONDS, 3);
  tween::Number(attributeCurProgressImg, attributeCurProgressImg->fillAmount, fill, SECONDS,
                [this](float now) { attributeCurProgressImg->fillAmount = now; });
}

}  // namespace Tamber
