#pragma once

#include <memory>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber {

struct StoreSceneData {
  int sceneId = 0;
  bool hasGetUnlockReward = false;
  bool unlock = false;
  bool hasGetAdReward = false;  // the main part of the reward once more
  FIELDS(StoreSceneData, sceneId, hasGetUnlockReward, unlock, hasGetAdReward)
};

// The showrooms of the player.
struct StoreSceneTotalData {
  std::vector<std::shared_ptr<StoreSceneData>> storeSceneDataList;
  int curStaySceneId = 0;       // the one on screen
  int highestLevelSceneId = 0;  // the newest
  bool firstInit = false;       // the showroom still has to open for the first time
  FIELDS(StoreSceneTotalData, storeSceneDataList, curStaySceneId, highestLevelSceneId, firstInit)
};

}  // namespace Tamber
