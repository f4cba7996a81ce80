#pragma once

#include <vector>

#include "data/records/car_model_total_data.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// The stars of a car model. Half of one more shows when copies wait for the next.
class CarModelStars : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  std::vector<Ref<Image>> starImgList;  // above their empty places
  COMPONENT(CarModelStars, Component, starImgList)

  void Show(const CarModelData& model);
};

}  // namespace Tamber
