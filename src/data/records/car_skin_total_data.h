/*
 * Keeps unlocked skins apart from the skin that each car wears, so a car can change its skin
 * without touching what is unlocked.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber {

struct CarSkinData {
  int id = 0;
  bool unlock = false;
  FIELDS(CarSkinData, id, unlock)
};

struct CarSkinUseData {
  int carId = 0;
  // Refers to the id of a CarSkinData, which therefore can't be 0.
  int carSkinId = 0;  // 0 is none
  FIELDS(CarSkinUseData, carId, carSkinId)
};

struct CarSkinTotalData {
  std::vector<std::shared_ptr<CarSkinData>> carSkinDataList;
  std::vector<std::shared_ptr<CarSkinUseData>> carSkinUseDataList;
  FIELDS(CarSkinTotalData, carSkinDataList, carSkinUseDataList)
};

}  // namespace Tamber
