#pragma once

#include "data/tables/racing_attribute.h"
#include "engine/objects/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"

namespace Tamber {

// One attribute of a racing car: how far it is, how far it can go, and that it has just grown.
class RacingCarAttributeItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  RacingAttributeTypeEnum carAttribute = RacingAttributeTypeEnum::SPEED;
  Ref<LocalizationText> attributeNameText;
  Ref<Label> attributeValueText;
  Ref<Label> gainText;  // by how much it has just grown
  Ref<Object> attributeMaxText;
  Ref<Image> attributeLimitProgressImg, attributeCurProgressImg;
  COMPONENT(RacingCarAttributeItem, Component, carAttribute, attributeNameText, attributeValueText, gainText,
            attributeMaxText, attributeLimitProgressImg, attributeCurProgressImg)

  void Show(const RacingCarConfig& config, const RacingCarData& car);

 private:
  void ShowGain(int points);

  int shownValue = -1;  // none yet
};

}  // namespace Tamber
