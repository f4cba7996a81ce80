#pragma once

#include "engine/types/instance.h"
#include "framework/big_number.h"

namespace Tamber::inline Service {

// What the showrooms earn, by the prices of their cars and the levels of their staff. Online the double
// earning counts, offline it doesn't.
class StoreSceneEarningSvr {
 public:
  static constexpr Instance<StoreSceneEarningSvr> INSTANCE{};

  BigNumber GetOnlineStoreScenePerSecondEarning(int /*curSceneId*/) { return 0; }
  BigNumber GetOfflineStoreScenePerSecondEarning(int /*curSceneId*/) { return 0; }
  BigNumber GetOnlineAllStoreScenePerSecondEarning() { return 0; }
  BigNumber GetOfflineAllStoreScenePerSecondEarning() { return 0; }
  BigNumber GetOnlineAllStoreScenePerMinuteEarning() { return 0; }
  BigNumber GetOfflineAllStoreScenePerMinuteEarning() { return 0; }
  BigNumber GetCarRocketAveragePrice(int /*sceneId*/, bool /*isOnline*/) { return 0; }
  // 1 for a showroom with all upgrades.
  double GetSceneInfluenceRate(int /*sceneId*/) { return 0; }
  double GetGuestInfluenceRate(int /*sceneId*/) { return 0; }
  double GetWaiterInfluenceRate(int /*sceneId*/) { return 0; }
  double GetChefInfluenceRate(int /*sceneId*/) { return 0; }
};

}  // namespace Tamber::inline Service
