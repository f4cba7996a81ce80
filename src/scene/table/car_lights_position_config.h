#pragma once

#include <vector>

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

struct CarLightsPositionInfo {
  int carId = 0;
  int carUpgradeLevel = 0;    // the version of the car, 1 to 3
  std::vector<Vec3> posList;  // two, from the car's own place
  FIELDS(CarLightsPositionInfo, carId, carUpgradeLevel, posList)
};

// Where the headlights of each car are.
struct CarLightsPositionConfig {
  std::vector<CarLightsPositionInfo> carLightsPositionInfoList;
  FIELDS(CarLightsPositionConfig, carLightsPositionInfoList)

  static const CarLightsPositionConfig& Get();  // read at the first call
  const std::vector<Vec3>* GetCarLightEffectPosList(int carId, int carUpgradeLevel) const;  // or null
  // For whoever places them: in the stead of what was there for that car.
  void SaveCarLightEffectPos(int carId, int carUpgradeLevel, Vec3 carLightEffectPos1,
                             Vec3 carLightEffectPos2);
};

}  // namespace Tamber
