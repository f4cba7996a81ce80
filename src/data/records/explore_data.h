#pragma once

#include <vector>

#include "data/records/item_config.h"

namespace Tamber {

// The card game between explorations.
struct ExploreTotalData {
  std::int64_t onlineTimeMs = 0;
  int totalExploreNum = 0;  // ended ever; the first one is scripted
  int todayExploreNum = 0;
  std::int64_t lastRefreshTimestampMs = 0;            // of the daily counts
  int nowCanExploreCount = 0;                         // ready to start
  std::int64_t lastNoMaxExploreCountTimestampMs = 0;  // since when the next one is growing
  int canAdExploreCount = 0;                          // left today for advertisements
  int rewardCoinLevel = 0;
  FIELDS(ExploreTotalData, onlineTimeMs, totalExploreNum, todayExploreNum, lastRefreshTimestampMs,
         nowCanExploreCount, lastNoMaxExploreCountTimestampMs, canAdExploreCount, rewardCoinLevel)
};

struct RoundData {
  bool hadRevive = false;
  std::vector<ItemConfig> cardRewardList;  // still face down
  FIELDS(RoundData, hadRevive, cardRewardList)
};

// The exploration under way.
struct ExploreData {
  int reviveNum = 0;
  int finishRoundNum = 0;
  // Cards of each kind at the stops that are still ahead.
  int restCoinCardNum = 0;
  int restDiamondCardNum = 0;
  int restCarModelCardNum = 0;
  int restRacingCarPartCardNum = 0;
  int restBombCardNum = 0;
  std::vector<int> bigRewardRoundList{};  // indexes of rounds
  std::vector<RoundData> roundDataList{};
  std::vector<ItemConfig> obtainRewardList{};
};

// What a turned card showed.
struct ExploreOneResult {
  ItemConfig resultCardItem;
  std::vector<ItemConfig> restCardItemList;  // the other cards of the round
  FIELDS(ExploreOneResult, resultCardItem, restCardItemList)

  bool IsFailed() const { return resultCardItem.type == ItemTypeEnum::EXPLORE_BOMB; }
};

}  // namespace Tamber
