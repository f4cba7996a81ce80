#pragma once

#include <string>

#include "data/enums/car_model_enums.h"

namespace Tamber {

struct CarModelModuleConfig {
  static constexpr const char* STAND_ANIM_NAME = "love_stop";
  static constexpr const char* SHOW_LOVE_ANIM_NAME = "love";
  static constexpr int CAR_MODEL_CAN_UPGRADE_LEVEL_BY_AD_MAX_LEVEL = 225;

  static constexpr int FixCarModelId(int carModelId) { return carModelId; }
  static std::string GetCarModelAniName(CarModelAnimEnum animEnum);
};

}  // namespace Tamber
