#pragma once

#include <string>
#include <vector>

#include "data/enums/item_enums.h"
#include "data/enums/showroom_enums.h"
#include "framework/big_number.h"

// The cars on sale and the rocket. Level 0 is locked; a stage is a run of levels that share a look.
namespace Tamber {

struct BaseCarConfig {
  int id = 0;
  int sceneId = 0;
  std::string nameId;
  CarTypeEnum carType = CarTypeEnum::NORMAL;
  CarSizeTypeEnum sizeType{};
  ArenaTypeEnum arenaId{};
  FIELDS(BaseCarConfig, id, sceneId, nameId, carType, sizeType, arenaId)

  virtual ~BaseCarConfig() = default;
  virtual int GetStageId(int level) const = 0;
  virtual int GetStageIndex(int level) const = 0;  // the place of the level in its stage
  virtual int GetStageTotal(int level) const = 0;  // the levels of its stage
  virtual int GetMaxLevel() const = 0;
  bool ReachMaxLevel(int level) const { return level >= GetMaxLevel(); }
  // What the next step costs.
  virtual ItemTypeEnum GetUnlockOrUpgradeCostType(int level) const = 0;
  virtual BigNumber GetUnlockOrUpgradeCostNum(int level) const = 0;
  virtual BigNumber GetUnlockCostNum() const = 0;
  virtual BigNumber GetOriginSellCoin(int level) const = 0;  // the price before all additions

  bool BelongTo(CarTypeEnum targetType) const { return carType == targetType; }
  bool IsSizeType(CarSizeTypeEnum targetSizeType) const { return sizeType == targetSizeType; }
  std::string GetNameText() const { return "car_name_" + nameId; }  // a language key
  std::string GetVersionText(int carStageLevel) const;              // a language key
};

struct NormalCarConfig : BaseCarConfig {
  std::vector<int> levelToStageIdList;
  std::vector<int> levelToSameStageIndexList;  // these two follow from the one before
  std::vector<int> levelToSameStageTotalList;
  std::vector<BigNumber> levelToUpgradeCostCoinList;  // from each level to the next; the first unlocks
  std::vector<BigNumber> levelToSellCoinList;
  FIELDS_OF(NormalCarConfig, BaseCarConfig, levelToStageIdList, levelToSameStageIndexList,
            levelToSameStageTotalList, levelToUpgradeCostCoinList, levelToSellCoinList)

  void FillConfig();  // after loading

  int GetStageId(int level) const override;
  int GetStageIndex(int level) const override;
  int GetStageTotal(int level) const override;
  int GetMaxLevel() const override { return static_cast<int>(levelToUpgradeCostCoinList.size()); }
  ItemTypeEnum GetUnlockOrUpgradeCostType(int) const override { return ItemTypeEnum::COIN; }
  BigNumber GetUnlockOrUpgradeCostNum(int level) const override { return GetUpgradeCostCoin(level); }
  BigNumber GetUnlockCostNum() const override { return GetUpgradeCostCoin(0); }
  BigNumber GetOriginSellCoin(int level) const override;
  BigNumber GetUpgradeCostCoin(int dishLevel) const;
  std::string ToString() const;
};

// The rocket grows floor by floor and is launched at the end of each launch stage.
struct RocketCarConfig : BaseCarConfig {
  struct UpgradeConfig {
    int level = 0;
    BigNumber sellPrice;
    ItemTypeEnum upgradeCostType = ItemTypeEnum::COIN;  // from this level to the next
    BigNumber upgradeCostNum;
    FIELDS(UpgradeConfig, level, sellPrice, upgradeCostType, upgradeCostNum)
  };
  struct StageConfig {
    int stage = 0;
    int minLevel = 0;
    int maxLevel = 0;
    FIELDS(StageConfig, stage, minLevel, maxLevel)
  };
  static constexpr int MAX_SHOW_STAGE_LIST[] = {10, 11, 11};  // the highest picture of each launch stage
  static constexpr int MAX_DIFF_STAGE = 14;

  std::vector<UpgradeConfig> upgradeConfigList;
  std::vector<StageConfig> stageConfigList;
  std::vector<StageConfig> launchStageConfigList;
  FIELDS_OF(RocketCarConfig, BaseCarConfig, upgradeConfigList, stageConfigList, launchStageConfigList)

  int GetStageId(int level) const override;
  int GetStageIndex(int level) const override;
  int GetStageTotal(int level) const override;
  int GetMaxLevel() const override { return static_cast<int>(upgradeConfigList.size()); }
  ItemTypeEnum GetUnlockOrUpgradeCostType(int level) const override;
  BigNumber GetUnlockOrUpgradeCostNum(int level) const override;
  BigNumber GetUnlockCostNum() const override;
  BigNumber GetOriginSellCoin(int level) const override;

  const UpgradeConfig* GetUpgradeConfig(int level) const;
  ItemTypeEnum GetUpgradeCostType(int level) const;
  BigNumber GetUpgradeCostNum(int level) const;
  ItemTypeEnum GetUnlockCostType() const;

  // The stage that the level belongs to, or the first one.
  const StageConfig* GetStageConfig(int level) const;
  const StageConfig* GetFirstStageConfig() const;
  const StageConfig* GetLastStageConfig() const;
  const StageConfig* GetStageConfigByStage(int stage) const;

  const StageConfig* GetLaunchStageConfig(int level) const;
  const StageConfig* GetLastLaunchStageConfig() const;
  const StageConfig* GetLaunchStageConfigByLaunchStage(int launchStage) const;  // or the last one
  int GetTotalLaunchStage() const { return static_cast<int>(launchStageConfigList.size()); }
  std::string GetLaunchStageName(int stage) const;  // a language key

  // Whether a rocket at that launch stage and level has got as far as `stage`.
  bool ReachLaunchStage(int launchStage, int stage, int level) const;
  bool ReachCurrentLaunchStageMaxLevel(int launchStage, int level) const;  // it can be launched
  // The stage counted from the beginning of the launch stage, and held at the last picture.
  int GetStageIdByLaunchStageAndLevel(int launchStage, int level) const;
  int GetAnimateStageId(int launchStage, int level) const;
  int HideFloorNumInCloud(int launchStage, int level) const;
  int GetDiffStageId(int level) const;
  std::string ToString() const;
};

}  // namespace Tamber
