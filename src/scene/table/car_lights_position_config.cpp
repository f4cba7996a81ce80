#include "scene/table/car_lights_position_config.h"

#include <algorithm>

#include "engine/platform/resources.h"
#include "framework/json_util.h"

namespace Tamber {

const CarLightsPositionConfig& CarLightsPositionConfig::Get() {
  static const CarLightsPositionConfig config = [] {
    const auto read = JsonUtil::ToObject<CarLightsPositionConfig>(ReadResource("car_lights").value_or(""));
    return read ? *read : CarLightsPositionConfig();
  }();
  return config;
}

const std::vector<Vec3>* CarLightsPositionConfig::GetCarLightEffectPosList(int carId,
                                                                           int carUpgradeLevel) const {
  const auto found = std::ranges::find_if(carLightsPositionInfoList, [=](const CarLightsPositionInfo& info) {
    return info.carId == carId && info.carUpgradeLevel == carUpgradeLevel && info.posList.size() == 2;
  });
  return found == carLightsPositionInfoList.end() ? nullptr : &found->posList;
}

void CarLightsPositionConfig::SaveCarLightEffectPos(int carId, int carUpgradeLevel, Vec3 carLightEffectPos1,
                                                    Vec3 carLightEffectPos2) {
  auto found = std::ranges::find_if(carLightsPositionInfoList, [=](const CarLightsPositionInfo& info) {
    return info.carId == carId && info.carUpgradeLevel == carUpgradeLevel;
  });
  if (found == carLightsPositionInfoList.end()) {
    found = carLightsPositionInfoList.insert(found, {carId, carUpgradeLevel, {}});
  }
  found->posList = {carLightEffectPos1, carLightEffectPos2};
}

}  // namespace Tamber
