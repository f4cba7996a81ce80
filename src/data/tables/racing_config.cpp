#include "data/tables/racing_config.h"

#include "data/records/racing_total_data.h"
#include "engine/platform/log.h"
#include "framework/localization_mgr.h"

namespace Tamber {

bool RacingCarConfig::CheckUpgradeReachMax(const RacingCarData& data) const {
  return data.speed >= speedLimit && data.acceleration >= accelerationLimit && data.wheel >= wheelLimit &&
         data.strikePower >= strikePowerLimit;
}

std::string RacingCarConfig::GetRacingCarUnlockTips(int curUnlockConditionReachValue) const {
  const int missing = unlockRequireValue - curUnlockConditionReachValue;
  switch (unlockCondition) {
    case RacingCarUnlockConditionEnum::NONE:
      return {};
    case RacingCarUnlockConditionEnum::TROPHY:
      return LocalizationMgr::INSTANCE->Format("racing_car_unlock_need_trophy_condition", missing,
                                               unlockRequireId);
    case RacingCarUnlockConditionEnum::AD:
      return LocalizationMgr::INSTANCE->Format("racing_car_unlock_need_ad_condition", missing);
  }
  LogError("unknown unlock condition type:{0}", static_cast<int>(unlockCondition));
  return {};
}

}  // namespace Tamber
