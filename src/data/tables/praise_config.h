#pragma once

#include <vector>

#include "data/tables/abstract_config_accessor.h"
#include "engine/types/fields.h"

namespace Tamber {

// Boxes that the guests' praise fills. Lists are by boxes opened today, unless told otherwise.
struct PraiseConfig {
  int defaultAppearFeatureDishPercent = 0;  // weight of a car model
  int defaultAppearCoinPercent = 0;
  int defaultAppearDiamondPercent = 0;
  int coinProfitSecond = 0;  // of earning, for each box
  int boxRewardCount = 0;
  int maxOpenBoxCountDaily = 0;
  std::vector<int> needPraiseCountList;
  std::vector<int> diamondNumberList;
  // The weights of coins, diamonds and a car model once all models are won.
  std::vector<int> excludeFeatureDishRewardPercentList;
  std::vector<int> randomDishWeightList;  // by stars of the car models
  FIELDS(PraiseConfig, defaultAppearFeatureDishPercent, defaultAppearCoinPercent, defaultAppearDiamondPercent,
         coinProfitSecond, boxRewardCount, maxOpenBoxCountDaily, needPraiseCountList, diamondNumberList,
         excludeFeatureDishRewardPercentList, randomDishWeightList)
};

class PraiseConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<PraiseConfigAccessor> INSTANCE{};
  void Init() override;

  int GetDefaultAppearFeatureDishPercent() const { return praiseConfig.defaultAppearFeatureDishPercent; }
  int GetDefaultAppearCoinPercent() const { return praiseConfig.defaultAppearCoinPercent; }
  int GetCoinProfitSecond() const { return praiseConfig.coinProfitSecond; }
  int GetMaxOpenBoxCountDaily() const { return praiseConfig.maxOpenBoxCountDaily; }
  int GetBoxRewardCount() const { return praiseConfig.boxRewardCount; }
  const std::vector<int>& GetExcludeFeatureDishRewardPercentList() const {
    return praiseConfig.excludeFeatureDishRewardPercentList;
  }
  const std::vector<int>& GetRandomDishWeightList() const { return praiseConfig.randomDishWeightList; }
  // Without a table no box can ever be filled.
  int GetFirstNeedPraiseCount() const { return GetNeedPraiseCountByOpenBoxCount(0); }
  int GetNeedPraiseCountByOpenBoxCount(int openBoxCount) const;
  int GetDiamondNumberByOpenBoxCount(int openBoxCount) const;

 private:
  PraiseConfig praiseConfig;
};

}  // namespace Tamber
