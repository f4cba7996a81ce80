/*
 * Records which car models the player has, where they are placed and which groups are active.
 * Ownership and placement sit in separate lists, joined by the model's id, so moving a model
 * leaves its level and stars alone.
 */
#pragma once

#include <memory>
#include <vector>

#include "data/enums/car_model_enums.h"

namespace Tamber {

struct CarModelData {
  int id = 0;
  int star = 0;
  int level = 0;
  int number = 0;  // copies not yet spent
  bool unlock = false;
  FIELDS(CarModelData, id, star, level, number, unlock)
};

// Where a car model stands.
struct CarModelDispatchData {
  // Stands for no car; IsFree compares with it, so no real car may have this id.
  static constexpr int NOT_DISPATCH_CAR_ID = -1;
  static constexpr int INVALID_PLATFORM_ID = -1;

  int carModelId = 0;
  int carId = NOT_DISPATCH_CAR_ID;
  int platformId = INVALID_PLATFORM_ID;  // of the rocket, from 1
  FIELDS(CarModelDispatchData, carModelId, carId, platformId)

  void SetFree() { carId = NOT_DISPATCH_CAR_ID; }
  // Separate from SetFree, which resets the car alone: a model taken off a rocket keeps its old
  // platform number until this is called as well.
  void SetInvalidPlatformId() { platformId = INVALID_PLATFORM_ID; }
  bool IsFree() const { return carId == NOT_DISPATCH_CAR_ID; }
};

struct CarModelGroupData {
  CarModelGroupIdEnum groupId = CarModelGroupIdEnum::NONE;
  bool active = false;
  FIELDS(CarModelGroupData, groupId, active)
};

struct CarModelTotalData {
  std::vector<std::shared_ptr<CarModelData>> carModelDataList;
  std::vector<std::shared_ptr<CarModelDispatchData>> carModelDispatchList;
  std::vector<std::shared_ptr<CarModelGroupData>> carModelGroupList;
  FIELDS(CarModelTotalData, carModelDataList, carModelDispatchList, carModelGroupList)
};

}  // namespace Tamber
