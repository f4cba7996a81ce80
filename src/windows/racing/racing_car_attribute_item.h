#pragma once

#include "data/tables/racing_attribute.h"
#include "engine/objects/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"

namespace Tamber {

// One attribute of a racing car: what the car came with, what parts have made of it, and how far it can go.
class RacingCarAttributeItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  RacingAttributeTypeEnum carAttribute = RacingAttributeTypeEnum::SPEED;
  Ref<LocalizationText> attributeNameText;
  Ref<Label> attributeValueText;
  Ref<Object> attributeMaxText, attributeStartMark;
  Ref<Image> attributeLimitProgressImg, attributeCurProgressImg;
  COMPONENT(RacingCarAttributeItem, Component, carAttribute, attributeNameText, attributeValueText,
            attributeMaxText, attributeStartMark, attributeLimitProgressImg, attributeCurProgressImg)

  void Init(int startAttribute, int limitAttribute, int curAttribute);
  void SetCurAttribute(int curAttribute);

 private:
  void Grow(float fill);

  int startAttributeValue = 0, limitAttributeValue = 0;
  int curAttributeValue = -1;  // none yet
};

}  // namespace Tamber
