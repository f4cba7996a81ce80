#pragma once

#include <memory>

#include "data/enums/item_enums.h"
#include "data/records/car_total_data.h"
#include "data/tables/car_config.h"
#include "framework/names.h"

namespace engine {
class Sprite;
}

namespace Tamber {

ENUMERATION(DishUpgradeButtonState, LOCK, UPGRADE_DOING, UPGRADE_FINISH)

// What a car button sells: the next level of a car, or of one launch stage of the rocket.
struct CarOffer {
  const BaseCarConfig* config = nullptr;
  const RocketCarConfig* rocket = nullptr;  // the same, if it is one
  int launchStage = 0;                      // from 1, for rockets only
  std::shared_ptr<CarAttributeData> data;

  static CarOffer OfCar(const BaseCarConfig* config);
  static CarOffer OfRocket(const RocketCarConfig* config, int launchStage);

  int GetLevel() const { return data ? data->level : 0; }
  DishUpgradeButtonState GetState() const;
  bool IsLaunchStageOpen() const;
  bool IsLaunchStageDone() const;
  bool IsLaunchStageReached() const;  // or it is the next one; cars have none to reach
  bool ReachMaxLevel() const;
  ItemTypeEnum GetCostType() const { return config->GetUnlockOrUpgradeCostType(GetLevel()); }
  BigNumber GetCost() const { return config->GetUnlockOrUpgradeCostNum(GetLevel()); }
  bool CanPay() const;
  float GetStageProgress() const;  // 0 to 1 on the way to the next look

  Sprite* GetIcon() const;     // for the button
  Sprite* GetPicture() const;  // as it stands in the showroom
  bool HasNewLook() const { return config->GetStageIndex(GetLevel()) == 1; }

  bool Buy(bool reduceCoin) const;  // unlocks or upgrades

 private:
  int GetShownRocketLevel() const;
};

}  // namespace Tamber
