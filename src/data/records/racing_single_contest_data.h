#pragma once

#include <memory>
#include <vector>

#include "data/records/item_config.h"

// One contest while it runs; never saved.
namespace Tamber {

struct RacingPlayerData {
  int id = 0;
  int lastTime = 0;
  int currentTime = 0;
  int currentEventTime = 0;
  int lastRank = 0;
  int currentRank = 0;
};

struct RacingSingleContestData {
  enum class StartTypeEnum { NORMAL = 1, AD };
  enum class SpecialPlayerIdEnum { ME = 0 };

  StartTypeEnum type = StartTypeEnum::NORMAL;
  int contestId = 0;
  int racingCarId = 0;
  int beginTime = 0;
  int finishEventNum = 0;  // drive events done
  std::shared_ptr<RacingPlayerData> myData{};
  std::vector<std::shared_ptr<RacingPlayerData>> playerDataList{};  // everybody, the player too
  std::vector<ItemConfig> rewardList{};
};

// The order at the finish: the shorter time first, with equal times the higher id; so the player comes behind
// rivals who are as fast.
struct RacingPlayerDataComparer {
  static int Compare(const RacingPlayerData* a, const RacingPlayerData* b) {
    if (!a || !b) return (a != nullptr) - (b != nullptr);
    return a->currentTime != b->currentTime ? a->currentTime - b->currentTime : b->id - a->id;
  }
  bool operator()(const std::shared_ptr<RacingPlayerData>& a,
                  const std::shared_ptr<RacingPlayerData>& b) const {
    return Compare(a.get(), b.get()) < 0;
  }
};

struct RacingHandleDriveEventResult {
  enum class ResultType { NO_CHANGE, DO_OVERTAKE, BY_OVERTAKE };

  ResultType type = ResultType::NO_CHANGE;
  std::vector<int> playerIdList{};  // overtaken or overtaking
};

}  // namespace Tamber
