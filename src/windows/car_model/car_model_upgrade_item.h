#pragma once

#include "data/tables/car_model_config.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "kit/star_row.h"

namespace Tamber {

// A car model with its stars and what it adds to the prices with them.
class CarModelUpgradeItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> dishImg;
  Ref<LocalizationText> nameText;
  Ref<StarRow> stars;
  Ref<Label> upgradePriceText;
  COMPONENT(CarModelUpgradeItem, Component, dishImg, nameText, stars, upgradePriceText)

  void Init(const CarModelDetailConfig& config, int starNum) { Init(config, starNum, starNum); }
  // Has the price of its aim already, and gets the stars that are missing one by one.
  void Init(const CarModelDetailConfig& config, int startNum, int targetNum);
  Image* AddStar() { return stars->Land(); }  // the new star, or null when there is no place for one
};

}  // namespace Tamber
