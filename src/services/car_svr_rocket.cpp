#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/tables/car_config_accessor.h"
#include "framework/date_util.h"
#include "services/car_svr.h"
#include "services/easter_egg_svr.h"
#include "services/item_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/user_svr.h"

// Rockets: levels, launches and what a launch brings back.
namespace Tamber {

CarSvr::RocketPtr CarSvr::GetRocketData(int rocketId) {
  const RocketPtr* rocket = FindBy(data.rocketDataList, &RocketAttributeData::dishId, rocketId);
  return rocket ? *rocket : InitRocketData(rocketId);
}

CarSvr::RocketPtr CarSvr::InitRocketData(int rocketId) {
  if (!CarConfigAccessor::INSTANCE->GetRocketConfig(rocketId)) return {};
  const RocketPtr rocket = data.rocketDataList.emplace_back(std::make_shared<RocketAttributeData>());
  rocket->dishId = rocketId;
  MarkSave();
  return rocket;
}

bool CarSvr::CheckRocketCarIsUnlock(int rocketId) {
  const RocketPtr rocket = GetRocketData(rocketId);
  return rocket && rocket->unlock;
}

std::vector<CarSvr::RocketPtr> CarSvr::GetAllUnlockRocketData() {
  std::vector<RocketPtr> open;
  for (const RocketCarConfig& config : CarConfigAccessor::INSTANCE->GetAllRocketConfig()) {
    if (const RocketPtr rocket = GetRocketData(config.id); rocket->unlock) open.push_back(rocket);
  }
  return open;
}

std::vector<CarSvr::RocketPtr> CarSvr::GetAllUnlockRocketCarDataBySceneId(int sceneId) {
  std::vector<RocketPtr> open;
  for (const RocketCarConfig* config : CarConfigAccessor::INSTANCE->GetRocketConfigListBySceneId(sceneId)) {
    if (const RocketPtr rocket = GetRocketData(config->id); rocket->unlock) open.push_back(rocket);
  }
  return open;
}

// ---- Levels ----

bool CarSvr::UnlockDefaultRocket(int sceneId) {
  const auto rockets = CarConfigAccessor::INSTANCE->GetRocketConfigListBySceneId(sceneId);
  const RocketPtr first = rockets.empty() ? nullptr : GetRocketData(rockets.front()->id);
  if (!first || first->unlock) return false;
  Open(*first);
  return true;
}

bool CarSvr::UpgradeRocketLevel(int rocketId, bool reduceCoin) {
  const RocketPtr rocket = GetRocketData(rocketId);
  const RocketCarConfig* config = CarConfigAccessor::INSTANCE->GetRocketConfig(rocketId);
  const RocketCarConfig::UpgradeConfig* step = config ? config->GetUpgradeConfig(rocket->level) : nullptr;
  if (!step || !rocket->unlock || config->ReachMaxLevel(rocket->level) ||
      config->ReachCurrentLaunchStageMaxLevel(GetRocketLaunchStage(rocketId), rocket->level)) {
    return false;
  }
  if (reduceCoin && !UserSvr::INSTANCE->ReduceCoinOrDiamondByType(step->upgradeCostType, step->upgradeCostNum,
                                                                  CoinReduceReasonEnum::UNKNOWN)) {
    return false;
  }
  ++rocket->level;
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  EasterEggSvr::INSTANCE->AddEasterEggClueProgress(EasterEggClueTypeEnum::ROCKET_LEVEL, rocketId, 1);
  UpgradeBtnEventHolder::ON_MENU_UPGRADE.Invoke();
  CarEventHolder::ROCKET_UPGRADE_EVENT.Invoke(config->sceneId, rocketId);
  return true;
}

bool CarSvr::CheckRocketUpgradeCostLack(int rocketId) {
  const RocketPtr rocket = GetRocketData(rocketId);
  const RocketCarConfig* config = CarConfigAccessor::INSTANCE->GetRocketConfig(rocketId);
  const RocketCarConfig::UpgradeConfig* step = config ? config->GetUpgradeConfig(rocket->level) : nullptr;
  return !step ||
         !ItemSvr::INSTANCE->CheckItemEnough({.type = step->upgradeCostType, .number = step->upgradeCostNum});
}

// ---- Launches ----

bool CarSvr::LaunchRocket(int rocketId) {
  const RocketPtr rocket = GetRocketData(rocketId);
  const RocketCarConfig* config = CarConfigAccessor::INSTANCE->GetRocketConfig(rocketId);
  const RocketCarConfig::StageConfig* last = config ? config->GetLastLaunchStageConfig() : nullptr;
  if (!last || rocket->alreadyLaunchNum >= last->stage ||
      !config->ReachCurrentLaunchStageMaxLevel(GetRocketLaunchStage(rocketId), rocket->level)) {
    return false;
  }
  RecordLaunchData(rocketId, ++rocket->alreadyLaunchNum,
                   CarConfigAccessor::INSTANCE->GetNormalRocketReturnIntervalTime());
  MarkSave();
  CarEventHolder::ROCKET_LAUNCH_EVENT.Invoke(config->sceneId, rocketId);
  return true;
}

int CarSvr::GetRocketLaunchStage(int rocketId) {
  const RocketPtr rocket = GetRocketData(rocketId);
  const RocketCarConfig* config = CarConfigAccessor::INSTANCE->GetRocketConfig(rocketId);
  const RocketCarConfig::StageConfig* lastLook = config ? config->GetLastStageConfig() : nullptr;
  return lastLook ? std::min(lastLook->stage, rocket->alreadyLaunchNum + 1) : 1;
}

bool CarSvr::CheckCurrentLaunchStageRocketCarIsUnlock(int rocketId, int launchStage) {
  if (launchStage <= 1) return CheckRocketCarIsUnlock(rocketId);
  const RocketCarConfig* config = CarConfigAccessor::INSTANCE->GetRocketConfig(rocketId);
  const auto* stage = config ? config->GetLaunchStageConfigByLaunchStage(launchStage) : nullptr;
  return stage && GetRocketData(rocketId)->level >= stage->minLevel;
}

bool CarSvr::CheckRocketCarVersionUnlock(int carId, int carVersion, int launchStage) {
  if (!CheckCurrentLaunchStageRocketCarIsUnlock(carId, launchStage)) return false;
  const int current = GetRocketLaunchStage(carId);
  if (launchStage != current) return launchStage < current;
  return CarConfigAccessor::INSTANCE->GetRocketConfig(carId)->GetStageIdByLaunchStageAndLevel(
             launchStage, GetRocketData(carId)->level) >= carVersion;
}

// ---- Returns ----

RocketLaunchData* CarSvr::FindRocketLaunchData(int launchStage) {
  const auto* launch = FindBy(data.rocketLaunchDataList, &RocketLaunchData::launchStage, launchStage);
  return launch ? launch->get() : nullptr;
}

int CarSvr::GetLastLaunchStage() const {
  const RocketCarConfig* rocket = CarConfigAccessor::INSTANCE->GetSingleRocket();
  const RocketCarConfig::StageConfig* last = rocket ? rocket->GetLastLaunchStageConfig() : nullptr;
  return last ? last->stage : 0;
}

void CarSvr::RecordLaunchData(int rocketId, int launchStage, std::int64_t returnIntervalMs) {
  if (FindRocketLaunchData(launchStage)) return;
  data.rocketLaunchDataList.push_back(std::make_shared<RocketLaunchData>(
      RocketLaunchData{.rocketId = rocketId,
                       .launchStage = launchStage,
                       .launchTimestamp = DateUtil::GetCurMillisecond(),
                       .returnDayFirstTimestamp = DateUtil::GetTodayFirstMillisecond() + returnIntervalMs}));
  MarkSave();
}

// Old saved games counted the launches only.
void CarSvr::FixOldRocketData() {
  const RocketCarConfig* rocket = CarConfigAccessor::INSTANCE->GetSingleRocket();
  if (!rocket) return;
  const int launches = std::min(GetRocketData(rocket->id)->alreadyLaunchNum, GetLastLaunchStage());
  for (int stage = 1; stage <= launches; ++stage) {
    RecordLaunchData(rocket->id, stage, CarConfigAccessor::INSTANCE->GetOldPlayerRocketReturnIntervalTime());
  }
}

// A launch that lies ahead was dated by a clock that was wrong. Its rocket is away as long as any other.
void CarSvr::FixLaunchesAhead() {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  for (const auto& launch : data.rocketLaunchDataList) {
    if (launch->launchTimestamp <= now) continue;
    const DateTime day = DateUtil::ConvertIntDateTime(launch->launchTimestamp);
    const std::int64_t dayFirst =
        DateUtil::GetMillisecondByDateTime({.year = day.year, .month = day.month, .day = day.day});
    launch->returnDayFirstTimestamp += DateUtil::GetTodayFirstMillisecond() - dayFirst;
    launch->launchTimestamp = now;
    MarkSave();
  }
}

bool CarSvr::CheckHadReceiveRocketToday() {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  return std::ranges::any_of(data.rocketLaunchDataList, [&](const auto& launch) {
    return launch->receiveTimestamp > 0 && DateUtil::IsSameDay(launch->receiveTimestamp, now);
  });
}

bool CarSvr::HasRewardWaiting(int launchStage) {
  const RocketLaunchData* launch = FindRocketLaunchData(launchStage);
  return launch && launch->receiveTimestamp <= 0 &&
         launch->returnDayFirstTimestamp <= DateUtil::GetCurMillisecond();
}

int CarSvr::GetLaunchRocketReturnStage() {
  if (CheckHadReceiveRocketToday()) return 0;
  for (int stage = 1; stage <= GetLastLaunchStage(); ++stage) {
    if (HasRewardWaiting(stage)) return stage;
  }
  return 0;
}

std::vector<ItemConfig> CarSvr::GetLaunchRocketRewardList() {
  if (launchRocketRewardList.empty()) {
    launchRocketRewardList = {
        {.type = ItemTypeEnum::COIN,
         .number = StoreSceneEarningSvr::INSTANCE->GetOfflineAllStoreScenePerMinuteEarning() *
                   CarConfigAccessor::INSTANCE->GetLaunchRocketCoinRewardMinute()},
        {.type = ItemTypeEnum::DIAMOND,
         .number = CarConfigAccessor::INSTANCE->GetLaunchRocketDiamondRewardNum()}};
  }
  return launchRocketRewardList;
}

bool CarSvr::ReceiveRocketLaunchReward(int launchStage) {
  if (CheckHadReceiveRocketToday() || launchRocketRewardList.empty() || !HasRewardWaiting(launchStage)) {
    return false;
  }
  FindRocketLaunchData(launchStage)->receiveTimestamp = DateUtil::GetCurMillisecond();
  MarkSave();
  ItemSvr::INSTANCE->IncreaseMultipleItem(std::exchange(launchRocketRewardList, {}), true,
                                          CoinIncreaseReasonEnum::UNKNOWN);
  return true;
}

}  // namespace Tamber
