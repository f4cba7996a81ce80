#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber {

struct CarAttributeData {
  int sceneId = 0;
  int dishId = 0;  // the car
  int level = 0;   // 0 is locked
  bool unlock = false;
  FIELDS(CarAttributeData, sceneId, dishId, level, unlock)
};

struct RocketAttributeData : CarAttributeData {
  int alreadyLaunchNum = 0;
  FIELDS_OF(RocketAttributeData, CarAttributeData, alreadyLaunchNum)
};

struct RocketLaunchData {
  int rocketId = 0;
  int launchStage = 0;                       // 1 for the first launch
  std::int64_t launchTimestamp = 0;          // times in milliseconds
  std::int64_t returnDayFirstTimestamp = 0;  // from then on it brings its reward
  std::int64_t receiveTimestamp = 0;         // 0 before the reward was taken
  FIELDS(RocketLaunchData, rocketId, launchStage, launchTimestamp, returnDayFirstTimestamp, receiveTimestamp)
};

// The player's cars, by showroom, and rockets.
struct CarTotalData {
  std::map<int, std::vector<std::shared_ptr<CarAttributeData>>> dishAttributeDataDict;
  std::vector<std::shared_ptr<RocketAttributeData>> rocketDataList;
  std::vector<std::shared_ptr<RocketLaunchData>> rocketLaunchDataList;
  int levelVersion = 0;  // 1 since cars have 60 levels, and not 30
  FIELDS(CarTotalData, dishAttributeDataDict, rocketDataList, rocketLaunchDataList, levelVersion)
};

}  // namespace Tamber
