#include "windows/car_model/car_model_stars.h"

#include "data/tables/car_model_config.h"
#include "engine/objects/object.h"

namespace Tamber {

void CarModelStars::Show(const CarModelData& model) {
  const auto* config = CarModelConfigAccessor::INSTANCE->GetCarModelDetailConfigByCarModelId(model.id);
  const bool hasHalf = model.number > 0 && !config->ReachMaxStar(model.star);
  for (int i = 0; i < std::ssize(starImgList); ++i) {
    Image& star = *starImgList[static_cast<std::size_t>(i)];
    star.fillAmount = i < model.star ? 1 : 0.5f;
    star.GetObject().SetActive(i < model.star || (hasHalf && i == model.star));
  }
}

}  // namespace Tamber
