#pragma once

#include <string>
#include <vector>

#include "data/enums/economy_enums.h"
#include "data/enums/showroom_enums.h"
#include "data/records/item_config.h"

namespace Tamber {

// An addition to the profit.
struct AttributeConfig {
  AttributeIdEnum id = AttributeIdEnum::NORMAL_DISH_PROFIT;
  int additionPercent = 0;
  FIELDS(AttributeConfig, id, additionPercent)
};

struct AttributeConfigExtensions {
  static void AddOrMergeSameAttribute(std::vector<AttributeConfig>& attributeList,
                                      const AttributeConfig& newAttribute);
};

// A goal of the collection of featured cars, and how far the player is.
struct FeatureDishCollectConfig {
  int id = 0;
  std::string title;
  std::string icon;
  DishCategoryEnum requireDishCategory = DishCategoryEnum::NORMAL;
  int requireDishStar = 0;
  int requireDishCount = 0;
  int totalProgress = 0;
  AttributeConfig additionAttribute;
  std::vector<ItemConfig> rewards;
  FIELDS(FeatureDishCollectConfig, id, title, icon, requireDishCategory, requireDishStar, requireDishCount,
         totalProgress, additionAttribute, rewards)
};

struct FeatureDishCollectData {
  int id = 0;
  FeatureDishCollectStateEnum state = FeatureDishCollectStateEnum::UNREACHED;
  int currentProgress = 0;
  int totalProgress = 0;
  FIELDS(FeatureDishCollectData, id, state, currentProgress, totalProgress)
};

struct CollectTotalData {
  std::vector<int> alreadyReceiveCollectIdList;
  FIELDS(CollectTotalData, alreadyReceiveCollectIdList)
};

// The cheapest thing that the player could buy next.
struct CheapestCostData {
  CheapestCostTypeEnum type{};
  int id = 0;
  ItemConfig costItem;
};

}  // namespace Tamber
