/*
 * Estimates what a showroom earns per second: half the average price of its unlocked cars, times a
 * rate for how far guests, waiters and chefs are upgraded. The public earning methods differ in
 * the showrooms covered, the time unit and the online flag, and all meet in GetPerSecondEarning.
 * Only the errors already logged are remembered between calls.
 */
#include "services/store_scene_earning_svr.h"

#include "data/tables/car_config_accessor.h"
#include "data/tables/guest_config.h"
#include "data/tables/staff_config.h"
#include "engine/types/make_instance.h"
#include "services/car_svr.h"
#include "services/chef_svr.h"
#include "services/guest_svr.h"
#include "services/store_scene_svr.h"
#include "services/waiter_svr.h"

template class engine::Instance<Tamber::StoreSceneEarningSvr>;

namespace Tamber {

namespace {

constexpr double PERCENT = 100;  // speeds are percents above the normal one

}  // namespace

BigNumber StoreSceneEarningSvr::GetOnlineStoreScenePerSecondEarning(int curSceneId) {
  return StoreSceneSvr::INSTANCE->CheckSceneIsUnlock(curSceneId) ? GetPerSecondEarning(curSceneId, true) : 0;
}

BigNumber StoreSceneEarningSvr::GetOfflineStoreScenePerSecondEarning(int curSceneId) {
  return StoreSceneSvr::INSTANCE->CheckSceneIsUnlock(curSceneId) ? GetPerSecondEarning(curSceneId, false) : 0;
}

BigNumber StoreSceneEarningSvr::GetOnlineAllStoreScenePerSecondEarning() {
  return GetAllPerSecondEarning(true);
}

BigNumber StoreSceneEarningSvr::GetOfflineAllStoreScenePerSecondEarning() {
  return GetAllPerSecondEarning(false);
}

BigNumber StoreSceneEarningSvr::GetOnlineAllStoreScenePerMinuteEarning() {
  return GetAllPerSecondEarning(true) * 60;
}

BigNumber StoreSceneEarningSvr::GetOfflineAllStoreScenePerMinuteEarning() {
  return GetAllPerSecondEarning(false) * 60;
}

BigNumber StoreSceneEarningSvr::GetAllPerSecondEarning(bool isOnline) {
  BigNumber sum;
  // Just the open showrooms are visited, which is why GetPerSecondEarning itself doesn't ask
  // whether one is open.
  for (const auto& scene : StoreSceneSvr::INSTANCE->GetAllUnlockSceneData()) {
    sum = sum + GetPerSecondEarning(scene->sceneId, isOnline);
  }
  return sum;
}

BigNumber StoreSceneEarningSvr::GetPerSecondEarning(int sceneId, bool isOnline) {
  // With an average price of 1000 and a rate of 0.5 this gives 1000 / 2 * 0.5 = 250 coins a
  // second.
  return GetCarRocketAveragePrice(sceneId, isOnline) / 2 * GetSceneInfluenceRate(sceneId);
}

BigNumber StoreSceneEarningSvr::GetCarRocketAveragePrice(int sceneId, bool isOnline) {
  BigNumber sum;
  int count = 0;
  for (const BaseCarConfig* car : CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(sceneId)) {
    if (!CarSvr::INSTANCE->CheckUnlockByTypeAndId(car->carType, car->id)) continue;
    sum = sum + CarSvr::INSTANCE->CalculateSellCoinByTypeAndId(car->carType, car->id, isOnline);
    ++count;
  }
  // Without an unlocked car there is nothing to divide by, and the showroom earns 0.
  return count == 0 ? BigNumber::ZERO : sum / count;
}

double StoreSceneEarningSvr::GetSceneInfluenceRate(int sceneId) {
  // A plain mean, so a part that is 0 lowers the rate but doesn't stop the earnings: 1, 0.5 and 0
  // give 0.5.
  return (GetGuestInfluenceRate(sceneId) + GetWaiterInfluenceRate(sceneId) + GetChefInfluenceRate(sceneId)) /
         3;
}

double StoreSceneEarningSvr::GetGuestInfluenceRate(int sceneId) {
  using enum GuestAttributeIdEnum;
  return GetShare(GuestConfigAccessor::INSTANCE->GetGuestAttributeUpgradeConfig(sceneId, WELCOME_SPEED),
                  GuestSvr::INSTANCE->GetGuestAttributeData(sceneId, WELCOME_SPEED), PERCENT,
                  NameOf(WELCOME_SPEED), sceneId);
}

double StoreSceneEarningSvr::GetWaiterInfluenceRate(int sceneId) {
  using enum WaiterAttributeIdEnum;
  const auto share = [&](WaiterAttributeIdEnum id, double base) {
    return GetShare(WaiterConfigAccessor::INSTANCE->GetWaiterAttributeUpgradeConfig(sceneId, id),
                    WaiterSvr::INSTANCE->GetWaiterAttributeData(sceneId, id), base, NameOf(id), sceneId);
  };
  // Speed and number multiply. The speed is a percentage on top of 100, the number a plain count,
  // hence the different bases. A speed of 50 out of at most 100 gives 150 / 200 = 0.75, 2 of 4
  // waiters give 0.5, together 0.375.
  return share(MOVE_SPEED, PERCENT) * share(WAITER_NUMBER, 0);
}

double StoreSceneEarningSvr::GetChefInfluenceRate(int sceneId) {
  using enum ChefAttributeIdEnum;
  const auto share = [&](ChefAttributeIdEnum id, double base) {
    return GetShare(ChefConfigAccessor::INSTANCE->GetChefAttributeUpgradeConfig(sceneId, id),
                    ChefSvr::INSTANCE->GetChefAttributeData(sceneId, id), base, NameOf(id), sceneId);
  };
  // Because of the product, a missing row for either attribute makes the whole part of the chefs
  // 0.
  return share(BUILD_SPEED, PERCENT) * share(CHEF_NUMBER, 0);
}

template <class Config, class Data>
double StoreSceneEarningSvr::GetShare(const Config* config, const Data& data, double base,
                                      const std::string& name, int sceneId) {
  // A missing table row ends up as 0 here, so the test of best below also keeps config from being
  // used while null, and rules out a division by 0.
  const double best = config ? config->GetAttribute(config->GetMaxLevel()) + base : 0;
  if (best > 0 && data) return (config->GetAttribute(data->level) + base) / best;
  const std::string error = fmt::format("{0} of sceneId:{1} is missing", name, sceneId);
  // The earnings are worked out again on each call, so a text is logged only when it is new to the
  // set.
  if (loggedErrors.insert(error).second) LogError("{0}", error);
  return 0;
}

}  // namespace Tamber
