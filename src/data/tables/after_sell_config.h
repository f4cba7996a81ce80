#pragma once

#include <string>
#include <vector>

#include "data/enums/feature_enums.h"
#include "data/enums/item_enums.h"
#include "data/tables/abstract_config_accessor.h"
#include "framework/big_number.h"

namespace Tamber {

// The lanes where cars are repaired and washed. Times are milliseconds.
struct AfterSellConfig {
  struct LaneConfig {
    int id = 0;
    AfterSellCarLaneTypeEnum type{};
    int canUnlockUserLevel = 0;
    AfterSellLaneUnlockTypeEnum unlockType{};
    std::vector<BigNumber> levelToUpgradeCostCoinList;    // from each level to the next; the first unlocks
    std::vector<BigNumber> levelToWorkSpeedUpgradeRatio;  // in percent
    FIELDS(LaneConfig, id, type, canUnlockUserLevel, unlockType, levelToUpgradeCostCoinList,
           levelToWorkSpeedUpgradeRatio)

    bool BelongTo(AfterSellCarLaneTypeEnum other) const { return type == other; }
    bool CanUnlock(int userLevel) const { return userLevel >= canUnlockUserLevel; }
    BigNumber GetUnlockCostCoin() const { return GetUpgradeCostCoin(0); }
    BigNumber GetUpgradeCostCoin(int level) const;
    BigNumber GetUnlockOrUpgradeCostCoin(int level) const { return GetUpgradeCostCoin(level); }
    int GetMaxLevel() const { return static_cast<int>(levelToUpgradeCostCoinList.size()); }
    bool ReachMaxLevel(int level) const { return level >= GetMaxLevel(); }
    BigNumber GetWorkSpeedUpgradeRatio(int level) const;
    std::string ToString() const;
  };
  struct GuestDemandRandomConfig {
    int minDemandNum = 0;
    int maxDemandNum = 0;
    int maxPropNum = 0;
    FIELDS(GuestDemandRandomConfig, minDemandNum, maxDemandNum, maxPropNum)
  };
  struct IntervalTimeConfig {
    int minRandTimeMs = 0;
    int maxRandTimeMs = 0;
    FIELDS(IntervalTimeConfig, minRandTimeMs, maxRandTimeMs)
  };
  struct LaneWorkConfig {
    float timeMultiple = 0;
    float coinProfitMultiple = 0;
    FIELDS(LaneWorkConfig, timeMultiple, coinProfitMultiple)
  };
  struct LaneGuestLimitConfig {
    int maxFinishGuestNumDailyPerLane = 0;
    std::vector<LaneWorkConfig> laneWorkConfigList;  // by guests served today
    FIELDS(LaneGuestLimitConfig, maxFinishGuestNumDailyPerLane, laneWorkConfigList)
  };
  struct PropConfig {
    int id = 0;  // an AfterSellPropIdTypeEnum
    ItemTypeEnum type{};
    int needTimeMs = 0;    // of work
    int profitTimeMs = 0;  // of offline earning, as the reward
    FIELDS(PropConfig, id, type, needTimeMs, profitTimeMs)
  };

  std::vector<LaneConfig> laneList;
  GuestDemandRandomConfig demandRandomConfig;
  IntervalTimeConfig guestRefreshIntervalTimeConfig;
  LaneGuestLimitConfig laneGuestLimitConfig;
  std::vector<PropConfig> repairPropList;
  std::vector<PropConfig> washPropList;
  FIELDS(AfterSellConfig, laneList, demandRandomConfig, guestRefreshIntervalTimeConfig, laneGuestLimitConfig,
         repairPropList, washPropList)
};

ENUMERATION(AfterSellPropIdTypeEnum, CAR_GLASS = 1001, ENGINE_OIL, TYRE, WRENCH, HYDRAULIC_GIANT,
            STORAGE_BATTERY, BRUSH = 2001, CAR_WASHING_MACHINE, DETERGENT, TOWEL)

struct AfterSellDemandItemTypeHelper {
  static std::string GetItemIconName(int id);  // empty for an unknown prop
};

struct AfterSellModuleConfig {
  // Props on the shelf that nobody asked for: when the window opens and when it refreshes.
  static constexpr int INIT_DEMAND_ITEM_EXTRA_DISPLAY_NUM = 15;
  static constexpr int REFRESH_DEMAND_ITEM_EXTRA_DISPLAY_NUM = 1;
};

class AfterSellConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<AfterSellConfigAccessor> INSTANCE{};
  void Init() override;

  const std::vector<AfterSellConfig::LaneConfig>& GetAllLaneConfig() const {
    return afterSellConfig.laneList;
  }
  const AfterSellConfig::LaneConfig* GetLanceConfig(int id) const;
  const AfterSellConfig::GuestDemandRandomConfig& GetGuestDemandRandomConfig() const {
    return afterSellConfig.demandRandomConfig;
  }
  const AfterSellConfig::IntervalTimeConfig& GetGuestRefreshIntervalTimeConfig() const {
    return afterSellConfig.guestRefreshIntervalTimeConfig;
  }
  const std::vector<AfterSellConfig::PropConfig>& GetAllRepairPropConfig() const {
    return afterSellConfig.repairPropList;
  }
  const AfterSellConfig::PropConfig* GetRepairPropConfig(int id) const;
  const std::vector<AfterSellConfig::PropConfig>& GetAllWashPropConfig() const {
    return afterSellConfig.washPropList;
  }
  const AfterSellConfig::PropConfig* GetWashPropConfig(int id) const;
  const AfterSellConfig::PropConfig* GetPropConfig(ItemTypeEnum type, int id) const;
  int GetMaxFinishGuestNumDailyPerLane() const {
    return afterSellConfig.laneGuestLimitConfig.maxFinishGuestNumDailyPerLane;
  }
  const AfterSellConfig::LaneWorkConfig* GetLaneWorkConfig(int laneFinishGuestNumToday) const;

 private:
  AfterSellConfig afterSellConfig;
};

}  // namespace Tamber
