#pragma once

#include <functional>

#include "data/enums/racing_enums.h"
#include "engine/objects/object.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

// One of the kinds of parts from which the player picks.
class RacingCarPartSelectItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  RacingCarPartIdEnum racingCarPartId = RacingCarPartIdEnum::HANG_SYSTEM;
  Ref<Image> itemImg;
  Ref<LocalizationText> nameText, attributeText;
  Ref<Object> selected;
  COMPONENT(RacingCarPartSelectItem, Component, racingCarPartId, itemImg, nameText, attributeText, selected)
  METHODS(RacingCarPartSelectItem, OnClickListener)

  void Init(std::function<void(RacingCarPartIdEnum)> callback);
  void ShowSelected(RacingCarPartIdEnum id) { selected->SetActive(id == racingCarPartId); }
  void OnClickListener() { onSelectCallback(racingCarPartId); }

 private:
  std::function<void(RacingCarPartIdEnum)> onSelectCallback;
};

}  // namespace Tamber
