#include "home/car_button/car_offer.h"

#include "services/car_svr.h"
#include "services/user_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

CarOffer CarOffer::OfCar(const BaseCarConfig* config) {
  return {.config = config, .data = CarSvr::INSTANCE->GetNormalCarOrRocketData(config->id)};
}

CarOffer CarOffer::OfRocket(const RocketCarConfig* config, int launchStage) {
  return {.config = config,
          .rocket = config,
          .launchStage = launchStage,
          .data = CarSvr::INSTANCE->GetNormalCarOrRocketData(config->id)};
}

DishUpgradeButtonState CarOffer::GetState() const {
  if (GetLevel() == 0 || !IsLaunchStageOpen()) return DishUpgradeButtonState::LOCK;
  return ReachMaxLevel() ? DishUpgradeButtonState::UPGRADE_FINISH : DishUpgradeButtonState::UPGRADE_DOING;
}

bool CarOffer::IsLaunchStageOpen() const {
  return !rocket || CarSvr::INSTANCE->CheckCurrentLaunchStageRocketCarIsUnlock(rocket->id, launchStage);
}

// Whether the rocket of this stage has been launched, or only lacks its launch.
bool CarOffer::IsLaunchStageDone() const {
  const int current = CarSvr::INSTANCE->GetRocketLaunchStage(rocket->id);
  return launchStage < current ||
         (launchStage == current &&
          GetLevel() >= rocket->GetLaunchStageConfigByLaunchStage(launchStage)->maxLevel);
}

bool CarOffer::IsLaunchStageReached() const {
  if (!rocket) return true;
  const int current = CarSvr::INSTANCE->GetRocketLaunchStage(rocket->id);
  if (launchStage != current) return launchStage < current;
  return GetLevel() + 1 >= rocket->GetLaunchStageConfigByLaunchStage(launchStage)->minLevel;
}

bool CarOffer::ReachMaxLevel() const {
  return config->ReachMaxLevel(GetLevel()) || (rocket && IsLaunchStageDone());
}

bool CarOffer::CanPay() const {
  if (GetCostType() == ItemTypeEnum::DIAMOND) {
    return UserSvr::INSTANCE->GetDiamond() >= static_cast<std::int64_t>(GetCost().GetDoubleValue());
  }
  return UserSvr::INSTANCE->GetCoin() >= GetCost();
}

float CarOffer::GetStageProgress() const {
  const int total = config->GetStageTotal(GetLevel());
  if (ReachMaxLevel()) return 1;
  return total > 0 ? static_cast<float>(config->GetStageIndex(GetLevel())) / static_cast<float>(total) : 0;
}

// A launch stage that is not due yet shows how it will begin, and one that is over how it ended.
int CarOffer::GetShownRocketLevel() const {
  const auto* stage = rocket->GetLaunchStageConfigByLaunchStage(launchStage);
  if (IsLaunchStageDone()) return stage->maxLevel;
  return IsLaunchStageReached() && IsLaunchStageOpen() ? GetLevel() : stage->minLevel;
}

Sprite* CarOffer::GetIcon() const {
  if (!rocket)
    return TextureMgr::instance->GetCarUpgradeButtonIcon(config->id, config->GetStageId(GetLevel()));
  return TextureMgr::instance->GetCarUpgradeButtonIconByCarLevel(
      rocket->id + launchStage - 1,
      rocket->GetStageIdByLaunchStageAndLevel(launchStage, GetShownRocketLevel()));
}

Sprite* CarOffer::GetPicture() const {
  if (!rocket) return TextureMgr::instance->GetCarSprite(config->id, config->GetStageId(GetLevel()));
  return TextureMgr::instance->GetCarSprite(rocket->id + launchStage - 1,
                                            rocket->GetStageIdByLaunchStageAndLevel(launchStage, GetLevel()));
}

bool CarOffer::Buy(bool reduceCoin) const {
  if (rocket) return CarSvr::INSTANCE->UpgradeRocketLevel(rocket->id, reduceCoin);
  if (GetState() == DishUpgradeButtonState::LOCK) {
    return CarSvr::INSTANCE->UnlockNormalCar(config->sceneId, config->id, reduceCoin);
  }
  return CarSvr::INSTANCE->UpgradeNormalCarLevel(config->sceneId, config->id, reduceCoin);
}

}  // namespace Tamber
