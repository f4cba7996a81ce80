#pragma once

#include <map>

#include "data/enums/economy_enums.h"

namespace Tamber {

// A boost of the player. Times are milliseconds.
struct BuffData {
  int sceneId = -1;
  bool timeLostOutGame = false;  // runs down on the wall clock, and not only in play
  BuffTypeEnum type = BuffTypeEnum::NONE;
  std::int64_t effectiveStartTimeMs = 0;
  std::int64_t validityTimeMs = 0;
  std::int64_t gamePlayTime = 0;  // played since the start
  FIELDS(BuffData, sceneId, timeLostOutGame, type, effectiveStartTimeMs, validityTimeMs, gamePlayTime)

  std::int64_t restTimeMs() const { return timeLostOutGame ? restTimeMsOutGame() : restTimeMsInGame(); }
  std::int64_t restTimeMsInGame() const { return validityTimeMs - gamePlayTime; }
  std::int64_t restTimeMsOutGame() const;
  GETTERS(BuffData, restTimeMs, restTimeMsInGame, restTimeMsOutGame)
};

struct BuffTotalData {
  std::map<BuffTypeEnum, BuffData> buffMap;
  FIELDS(BuffTotalData, buffMap)
};

}  // namespace Tamber
