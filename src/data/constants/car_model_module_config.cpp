#include "data/constants/car_model_module_config.h"

#include "engine/platform/log.h"

namespace Tamber {

std::string CarModelModuleConfig::GetCarModelAniName(CarModelAnimEnum animEnum) {
  if (animEnum == CarModelAnimEnum::SHOW_LOVE) return SHOW_LOVE_ANIM_NAME;
  if (animEnum != CarModelAnimEnum::STAND)
    LogWarning("no car model anim name: {0}", static_cast<int>(animEnum));
  return STAND_ANIM_NAME;
}

}  // namespace Tamber
