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
  Ref<Object> getPartBtn, upgradeMaxText;
  COMPONENT(RacingCarPartItem, Component, racingCarPartId, partIcon, partNumText, upgradeCarBtn, getPartBtn,
            upgradeMaxText)
  METHODS(RacingCarPartItem, Fit)

  // The part, and by how much it has raised its attribute.
  using OnFitted = std::function<void(RacingCarPartIdEnum part, int points)>;
  void Show(const RacingCarConfig& config, const RacingCarData& car, OnFitted whenFitted);

 private:
  void Fit();

  int carId = 0;
  const RacingCarPartConfig* partConfig = nullptr;
  OnFitted onFitted;
};

}  // namespace Tamber
