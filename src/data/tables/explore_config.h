/*
 * Describes the card game's table and gives read access to it. Init fills one ExploreConfig from
 * JSON, and the getters then hand out its numbers, or references to its lists, without copying
 * them. Drawing cards and weighing rewards is left to the callers, who get the bare weights.
 * FIELDS names the members that the JSON fills, so a new member has to be added there as well.
 */
#pragma once

#include <vector>

#include "data/enums/item_enums.h"
#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// The card game: rounds of face-down cards, of which the player turns one each.
struct ExploreConfig {
  struct FirstExploreResultConfig {  // the first game of all is scripted
    int round = 0;                   // from 1
    ItemTypeEnum rewardType{};
    bool mustFail = false;  // a bomb, until the player has revived
    FIELDS(FirstExploreResultConfig, round, rewardType, mustFail)
  };
  struct RandomCardConfig {  // the deck; coins fill the rest
    // Times cardNumPerRound this gives the size of the deck: 5 rounds of 4 cards make 20.
    int totalRoundNum = 0;
    int cardNumPerRound = 0;
    int maxBombCardNum = 0;
    int maxDiamondCardNum = 0;
    int maxRacingCarPartNum = 0;
    int mustIncludeCarModelCardNum = 0;
    int extraCarModelWeight = 0;  // percent chance of one more
    FIELDS(RandomCardConfig, totalRoundNum, cardNumPerRound, maxBombCardNum, maxDiamondCardNum,
           maxRacingCarPartNum, mustIncludeCarModelCardNum, extraCarModelWeight)

    int GetTotalCardNum() const { return totalRoundNum * cardNumPerRound; }
  };
  struct RandomCoinConfig {
    int coinProfitSecond = 0;  // of earning
    int weight = 0;
    FIELDS(RandomCoinConfig, coinProfitSecond, weight)
  };
  struct RandomDiamondConfig {
    int diamond = 0;
    int weight = 0;
    FIELDS(RandomDiamondConfig, diamond, weight)
  };

  int maxReviveNum = 0;
  // Its length counts too: it is the number of games allowed in a day.
  std::vector<int> exploreNeedOnlineTimeMsList;  // by games played today
  std::vector<FirstExploreResultConfig> firstExploreResultConfigList;
  std::vector<int> randomStarGroupCarModelList;  // weights by stars of the car models
  RandomCardConfig randomCardConfig;
  std::vector<RandomCoinConfig> randomCoinConfigList;
  std::vector<RandomDiamondConfig> randomDiamondConfigList;
  FIELDS(ExploreConfig, maxReviveNum, exploreNeedOnlineTimeMsList, firstExploreResultConfigList,
         randomStarGroupCarModelList, randomCardConfig, randomCoinConfigList, randomDiamondConfigList)
};

class ExploreConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<ExploreConfigAccessor> INSTANCE{};
  void Init() override;

  // There is no separate number for the daily limit. A table with three waiting times allows three
  // games a day, and adding a fourth time also adds a fourth game. An empty list allows none.
  int GetMaxExploreNumDaily() const {
    return static_cast<int>(exploreConfig.exploreNeedOnlineTimeMsList.size());
  }
  int GetNeedOnlineTimeMs(int todayExploreNumber) const;
  int GetMaxReviveNum() const { return exploreConfig.maxReviveNum; }
  const std::vector<ExploreConfig::FirstExploreResultConfig>& GetFirstExploreResultList() const {
    return exploreConfig.firstExploreResultConfigList;
  }
  // Takes the number of rounds already finished, not the number of the round to be played; the
  // result belongs to the table, so don't keep it across another Init.
  const ExploreConfig::FirstExploreResultConfig* GetFirstExploreResult(int finishRoundNum) const;
  const std::vector<int>& GetRandomStarGroupCarModelList() const {
    return exploreConfig.randomStarGroupCarModelList;
  }
  const ExploreConfig::RandomCardConfig& GetRandomCardConfig() const {
    return exploreConfig.randomCardConfig;
  }
  int GetTotalRoundNum() const { return exploreConfig.randomCardConfig.totalRoundNum; }
  const std::vector<ExploreConfig::RandomCoinConfig>& GetRandomCoinConfigList() const {
    return exploreConfig.randomCoinConfigList;
  }
  const std::vector<ExploreConfig::RandomDiamondConfig>& GetRandomDiamondConfigList() const {
    return exploreConfig.randomDiamondConfigList;
  }

 private:
  // Init replaces it as a whole. Before that the defaults above hold: empty lists, zeros and so a
  // daily limit of 0.
  ExploreConfig exploreConfig;
};

}  // namespace Tamber
