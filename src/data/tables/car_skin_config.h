#pragma once

#include <string>
#include <vector>

#include "data/tables/abstract_config_accessor.h"
#include "engine/types/fields.h"

namespace Tamber {

// Other looks of the cars.
struct CarSkinConfig {
  struct CarSkinDetailConfig {
    int id = 0;
    int sceneId = 0;
    int carId = 0;
    int iconId = 0;
    int profitPercent = 0;  // for the showroom, while the skin is worn
    FIELDS(CarSkinDetailConfig, id, sceneId, carId, iconId, profitPercent)

    std::string GetNameKey() const { return "car_skin_name_" + std::to_string(id); }
  };
  std::vector<CarSkinDetailConfig> carSkinDetailConfigList;
  FIELDS(CarSkinConfig, carSkinDetailConfigList)
};

class CarSkinConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<CarSkinConfigAccessor> INSTANCE{};
  void Init() override;

  const std::vector<CarSkinConfig::CarSkinDetailConfig>& GetAllCarSkinConfig() const {
    return carSkinConfig.carSkinDetailConfigList;
  }
  std::vector<const CarSkinConfig::CarSkinDetailConfig*> GetCarSkinConfigListByCarId(int carId) const;
  const CarSkinConfig::CarSkinDetailConfig* GetCarSkinConfigById(int id) const;

 private:
  CarSkinConfig carSkinConfig;
};

}  // namespace Tamber
