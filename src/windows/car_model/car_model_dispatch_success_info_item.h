#pragma once

#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

// Which model stands by which car now.
class CarModelDispatchSuccessInfoItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> modelImg, carImg;
  Ref<LocalizationText> displayText;
  COMPONENT(CarModelDispatchSuccessInfoItem, Component, modelImg, carImg, displayText)

  void Init(int carModelId);
};

}  // namespace Tamber
