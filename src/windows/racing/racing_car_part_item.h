#pragma once

#include <functional>

#include "data/records/racing_total_data.h"
#include "data/tables/racing_config.h"
#include "engine/objects/object.h"
#include "kit/price_button.h"

namespace Tamber {

// A slot for one kind of part: how many there are, and what it costs to fit one.
class RacingCarPartItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  RacingCarPartIdEnum racingCarPartId = RacingCarPartIdEnum::HANG_SYSTEM;
  Ref<Image> partIcon;
  Ref<Label> partNumText;
  Ref<PriceButton> upgradeCarBtn;
  Ref<Object> upgradeMaxText;
  COMPONENT(RacingCarPartItem, Component, racingCarPartId, partIcon, partNumText, upgradeCarBtn,
            upgradeMaxText)
  METHODS(RacingCarPartItem, Fit)

  // The attribute that a part has raised, and by how much.
  using OnFitted =
      std::function<void(RacingCarPartIdEnum part, RacingAttributeTypeEnum attribute, int points)>;
  void Show(const RacingCarConfig& config, const RacingCarData& car, OnFitted whenFitted);

 private:
  void Fit();

  int carId = 0;
  const RacingCarPartConfig* partConfig = nullptr;
  OnFitted onFitted;
};

}  // namespace Tamber
