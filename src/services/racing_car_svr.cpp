#include "services/racing_car_svr.h"

#include "app/events/feature_events.h"
#include "data/constants/racing_module_config.h"
#include "data/tables/racing_attribute.h"
#include "data/tables/racing_car_config_accessor.h"
#include "framework/date_util.h"
#include "services/ad_platform_svr.h"
#include "services/damaged_record.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_trophy_svr.h"
#include "services/user_svr.h"

namespace Tamber {

using Rules = RacingModuleConfig;
using enum RacingCarStateEnum;

namespace {

const RacingCarConfigAccessor& Table() { return *RacingCarConfigAccessor::INSTANCE; }

// The trophies or advertisements that count for a car.
int CountReached(const RacingCarConfig& config) {
  switch (config.unlockCondition) {
    case RacingCarUnlockConditionEnum::TROPHY:
      return RacingTrophySvr::INSTANCE->GetTrophyNumByStar(config.unlockRequireId);
    case RacingCarUnlockConditionEnum::AD:
      return AdPlatformSvr::INSTANCE->GetTotalAdCount();
    case RacingCarUnlockConditionEnum::NONE:
      break;
  }
  return 0;
}

bool IsConditionMet(const RacingCarConfig& config) {
  return config.unlockCondition == RacingCarUnlockConditionEnum::NONE ||
         CountReached(config) >= config.unlockRequireValue;
}

}  // namespace

void RacingCarSvr::AfterLoad() {
  EraseRepeated("racing car", data, &RacingCarData::id);
  for (const RacingCarConfig& config : Table().GetAllRacingCarConfig()) {
    if (!GetRacingCarDataById(config.id)) {
      RacingCarData& car = *data.emplace_back(std::make_shared<RacingCarData>());
      car.id = config.id;
      for (const RacingAttribute& attribute : RACING_ATTRIBUTES) {
        car.*attribute.value = config.*attribute.start;
      }
      MarkSave();
    }
    RacingCarData& car = *GetRacingCarDataById(config.id);
    for (const RacingAttribute& attribute : RACING_ATTRIBUTES) {
      HoldInRange("racing car attribute", car.*attribute.value, config.*attribute.start,
                  config.*attribute.limit);
    }
    if (car.state < LOCK || car.state > REPAIR) car.state = LOCK;
    car.upgradeReachMax = config.CheckUpgradeReachMax(car);
    HoldInRange("rest of a repair", car.remainRepairTimeMs, 0, CalRacingCarRepairTimeMs(car));
  }
}

// The trophies and advertisements that open a car may have come long ago.
void RacingCarSvr::PostInit() {
  for (const DataPtr& car : data) {
    RefreshCondition(*car);
    CountRepairDown(*car, 0);
  }
}

std::vector<RacingCarSvr::DataPtr> RacingCarSvr::GetAllUnlockRacingCarDataList() const {
  std::vector<DataPtr> cars;
  std::ranges::copy_if(data, std::back_inserter(cars),
                       [](const DataPtr& car) { return car->state == UNLOCK || car->state == REPAIR; });
  return cars;
}

RacingCarSvr::DataPtr RacingCarSvr::GetRacingCarDataById(int id) const {
  const DataPtr* car = FindBy(data, &RacingCarData::id, id);
  return car ? *car : nullptr;
}

bool RacingCarSvr::GetHasCarToStartContest() const {
  return FindBy(data, &RacingCarData::state, UNLOCK) != nullptr;
}

void RacingCarSvr::SetState(RacingCarData& car, RacingCarStateEnum state) {
  car.state = state;
  MarkSave();
  RacingCarEventHolder::ON_STATE_CHANGE.Invoke(car.id, state);
}

// ---- Unlocking ----

// A car without a condition is open at once; the others wait for the player.
void RacingCarSvr::RefreshCondition(RacingCarData& car) {
  const RacingCarConfig* config = Table().GetRacingCarConfigById(car.id);
  if (!config || car.state != LOCK || !IsConditionMet(*config)) return;
  SetState(car, CAN_UNLOCK);
  if (config->unlockCondition == RacingCarUnlockConditionEnum::NONE) UnlockCar(car.id);
}

void RacingCarSvr::RefreshConditions(RacingCarUnlockConditionEnum condition) {
  for (const DataPtr& car : data) {
    const RacingCarConfig* config = Table().GetRacingCarConfigById(car->id);
    if (config && config->unlockCondition == condition) RefreshCondition(*car);
  }
}

void RacingCarSvr::OnWatchAd() { RefreshConditions(RacingCarUnlockConditionEnum::AD); }
void RacingCarSvr::OnGetTrophy() { RefreshConditions(RacingCarUnlockConditionEnum::TROPHY); }

bool RacingCarSvr::UnlockCar(int id) {
  const DataPtr car = GetRacingCarDataById(id);
  if (!car || car->state != CAN_UNLOCK) {
    LogError("can't unlock racing car:{0}", id);
    return false;
  }
  SetState(*car, UNLOCK);
  return true;
}

std::string RacingCarSvr::GetCarUnlockTipsStr(int id) const {
  const RacingCarConfig* config = Table().GetRacingCarConfigById(id);
  return config ? config->GetRacingCarUnlockTips(CountReached(*config)) : std::string();
}

// ---- Repair ----

std::int64_t RacingCarSvr::CalRacingCarRepairTimeMs(const RacingCarData& car) {
  const int work = 60 * car.speed + 30 * car.acceleration + 15 * car.wheel;
  const float toughness = static_cast<float>(car.strikePower - 30) / 100 + 1;
  return static_cast<std::int64_t>(static_cast<float>(work) / toughness * 1000);
}

void RacingCarSvr::OnFinishContest(int id) {
  const DataPtr car = GetRacingCarDataById(id);
  if (!car || car->state != UNLOCK) {
    LogError("data for id:{0} state error!", id);
    return;
  }
  car->remainRepairTimeMs = CalRacingCarRepairTimeMs(*car);
  car->nextRepairFinishTimeMs = DateUtil::GetCurMillisecond() + car->remainRepairTimeMs;
  SetState(*car, REPAIR);
}

void RacingCarSvr::OnEachRefresh(int ms) {
  for (const DataPtr& car : data) CountRepairDown(*car, ms);
}

// A repair is done when it has run for its time, or when the clock has passed its end: the game may have been
// closed meanwhile, and the clock may have been set back.
void RacingCarSvr::CountRepairDown(RacingCarData& car, int ms) {
  if (car.state != REPAIR) return;
  const std::int64_t untilEnd =
      DateUtil::GetPassedMillisecond(DateUtil::GetCurMillisecond(), car.nextRepairFinishTimeMs);
  car.remainRepairTimeMs = std::min(car.remainRepairTimeMs - ms, untilEnd);
  if (car.remainRepairTimeMs <= 0) FinishRepair(car);
}

bool RacingCarSvr::FinishRepair(RacingCarData& car) {
  if (car.state != REPAIR) return false;
  car.remainRepairTimeMs = car.nextRepairFinishTimeMs = 0;
  SetState(car, UNLOCK);
  return true;
}

bool RacingCarSvr::RepairCarByAd(int id) {
  const DataPtr car = GetRacingCarDataById(id);
  return car && FinishRepair(*car);
}

void RacingCarSvr::CheatRepairRacingCar() {
  for (const DataPtr& car : data) FinishRepair(*car);
}

// ---- Parts ----

int RacingCarSvr::UpgradeCar(int id, RacingCarPartIdEnum partId) {
  const DataPtr car = GetRacingCarDataById(id);
  const RacingCarConfig* config = Table().GetRacingCarConfigById(id);
  const RacingCarPartConfig* part = Table().GetRacingCarPartConfigById(partId);
  const RacingAttribute* attribute =
      part ? FindBy(RACING_ATTRIBUTES, &RacingAttribute::type, part->growAttributeType) : nullptr;
  if (!car || !config || !attribute) {
    LogError("can't fit part {0} to racing car:{1}", static_cast<int>(partId), id);
    return Rules::UPGRADE_FAIL_INVALID_CAR_PART_ID;
  }
  if (car->upgradeReachMax) return Rules::UPGRADE_FAIL_ALREADY_MAX;
  RacingCarPartSvr& parts = *RacingCarPartSvr::INSTANCE;
  if (parts.GetCarPartNum(partId) < Rules::UPGRADE_COST_CAR_PART_NUM) {
    return Rules::UPGRADE_FAIL_CAR_PART_NOT_ENOUGH;
  }
  int& value = (*car).*attribute->value;
  const int room = config->*attribute->limit - value;
  if (room <= 0) return 0;
  const RacingCarUpgradeCostConfig* cost = Table().GetCarUpgradeCostConfigByCurAttVal(value);
  if (cost && !UserSvr::INSTANCE->ReduceCoin(cost->costCoin, CoinReduceReasonEnum::UPGRADE_RACING_CAR)) {
    return Rules::UPGRADE_FAIL_COIN_NOT_ENOUGH;
  }
  parts.ReduceCarPart(partId, Rules::UPGRADE_COST_CAR_PART_NUM);
  const int points = std::min(RandomUtil::RandomInclude(Rules::UPGRADE_ATTRIBUTE_RANGE), room);
  value += points;
  car->upgradeReachMax = config->CheckUpgradeReachMax(*car);
  MarkSave();
  return points;
}

}  // namespace Tamber
