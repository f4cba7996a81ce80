#pragma once

#include <set>
#include <string>

#include "engine/types/instance.h"
#include "framework/big_number.h"

namespace Tamber {

// What the showrooms earn, by the prices of their cars and the levels of their guests and staff. Online the
// double earning counts, offline it doesn't. Each call looks at the present state.
class StoreSceneEarningSvr {
 public:
  static constexpr Instance<StoreSceneEarningSvr> INSTANCE{};

  // Of one showroom; 0 while it is closed.
  BigNumber GetOnlineStoreScenePerSecondEarning(int curSceneId);
  BigNumber GetOfflineStoreScenePerSecondEarning(int curSceneId);

  BigNumber GetOnlineAllStoreScenePerSecondEarning();
  BigNumber GetOfflineAllStoreScenePerSecondEarning();
  BigNumber GetOnlineAllStoreScenePerMinuteEarning();
  BigNumber GetOfflineAllStoreScenePerMinuteEarning();

  BigNumber GetCarRocketAveragePrice(int sceneId, bool isOnline);  // of the unlocked cars

  // How well the showroom is run: 1 with all upgrades.
  double GetSceneInfluenceRate(int sceneId);
  double GetGuestInfluenceRate(int sceneId);
  double GetWaiterInfluenceRate(int sceneId);
  double GetChefInfluenceRate(int sceneId);

 private:
  BigNumber GetPerSecondEarning(int sceneId, bool isOnline);
  BigNumber GetAllPerSecondEarning(bool isOnline);
  // The share of the best value that the present level gives; 0, after an error in the log, without the row.
  template <class Config, class Data>
  double GetShare(const Config* config, const Data& data, double base, const std::string& name, int sceneId);

  std::set<std::string> loggedErrors;
};

}  // namespace Tamber
