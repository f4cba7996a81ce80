#pragma once

#include <array>
#include <string>
#include <vector>

#include "data/enums/car_model_enums.h"
#include "data/enums/item_enums.h"
#include "data/tables/abstract_config_accessor.h"
#include "engine/types/ordered_map.h"
#include "framework/big_number.h"

// The models that the player collects and puts beside cars.
namespace Tamber {

// Star 0 is locked.
struct CarModelDetailConfig {
  int id = 0;
  CarModelGroupIdEnum groupId = CarModelGroupIdEnum::NONE;
  std::string nameId;
  std::string name;
  std::string description;
  std::vector<CarModelObtainMethodEnum> obtainMethodList;
  std::vector<int> starToUpgradeNeedNumberList;  // copies from each star to the next; the first unlock
  std::vector<int> starToProfitPercentList;
  FIELDS(CarModelDetailConfig, id, groupId, nameId, name, description, obtainMethodList,
         starToUpgradeNeedNumberList, starToProfitPercentList)

  std::string GetName() const { return "car_model_name_" + nameId; }  // language keys
  std::string GetDescription() const { return "car_model_desc_" + nameId; }
  bool GroupBelongTo(CarModelGroupIdEnum group) const { return groupId == group; }
  int GetMaxStar() const { return static_cast<int>(starToUpgradeNeedNumberList.size()); }
  bool ReachMaxStar(int starNum) const { return starNum >= GetMaxStar(); }
  // Half of one more, if copies wait for the next.
  float GetShownStars(int starNum, int copies) const;
  int GetUnlockNumber() const { return GetUpgradeNeedNumber(0); }
  int GetUpgradeNeedNumber(int starNum) const;
  int GetProfitPercent(int starNum) const;
  int GetUpgradeNeedTotalNumber(int starNum) const;  // from locked to that star
  int GetUnlockToMaxStarNeedTotalNumber() const { return GetUpgradeNeedTotalNumber(GetMaxStar()); }
};

// A level of any model: what it adds to the price of its car, and what the next level costs.
struct CarModelUpgradeConfig {
  int level = 0;
  BigNumber addCarPrice;
  ItemTypeEnum upgradeCostType = ItemTypeEnum::COIN;
  BigNumber upgradeCostNum;
  FIELDS(CarModelUpgradeConfig, level, addCarPrice, upgradeCostType, upgradeCostNum)
};

struct CarModelConfig {
  int carModelGroupProfitPercent = 0;
  std::vector<CarModelDetailConfig> carModelDetailConfigList;
  std::vector<CarModelUpgradeConfig> carModelUpgradeConfigList;
  FIELDS(CarModelConfig, carModelGroupProfitPercent, carModelDetailConfigList, carModelUpgradeConfigList)
};

class CarModelConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<CarModelConfigAccessor> INSTANCE{};
  void Init() override;

  // Weights, by stars, of the models that features other than the card game give.
  static constexpr std::array COMMON_CAR_MODEL_STAR_GROUP_RANDOM_WEIGHT_LIST{80, 80, 60, 40, 20};
  const std::array<int, 5>& GetCommonGetCarModelStarGroupRandomWeightList() const {
    return COMMON_CAR_MODEL_STAR_GROUP_RANDOM_WEIGHT_LIST;
  }

  int GetCarModelMaxLevel() const;
  const CarModelUpgradeConfig* GetCarModelUpgradeConfigByLevel(int level) const;
  int GetCarModelGroupProfitPercent() const { return carModelConfig.carModelGroupProfitPercent; }
  const std::vector<CarModelDetailConfig>& GetAllCarModelDetailConfig() const {
    return carModelConfig.carModelDetailConfigList;
  }
  std::vector<const CarModelDetailConfig*> GetAllCarModelDetailConfigByObtainMethod(
      CarModelObtainMethodEnum obtainMethod) const;
  const CarModelDetailConfig* GetCarModelDetailConfigByCarModelId(int carModelId) const;
  OrderedMap<CarModelGroupIdEnum, std::vector<const CarModelDetailConfig*>>
  GetAllCarModelDetailConfigDictGroupByGroupId() const;
  std::vector<const CarModelDetailConfig*> GetAllCarModelDetailConfigListByGroupId(
      CarModelGroupIdEnum group) const;
  const std::vector<CarModelGroupIdEnum>& GetAllCarModelGroupList() const { return carModelGroupList; }
  bool ExistCarModelGroupId(CarModelGroupIdEnum group) const;

 private:
  CarModelConfig carModelConfig;
  std::vector<CarModelGroupIdEnum> carModelGroupList;  // in the order of the models
};

}  // namespace Tamber
