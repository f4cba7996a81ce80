/*
 * Loads the tables of the racing game as one config and finds single entries in them: cars,
 * contests, trophies, players, parts and drive events. Most lookups compare one member for
 * equality. Two depend on the order of the table instead: the last trophy upgrade and the upgrade
 * cost for an attribute value.
 */
#include "data/tables/racing_car_config_accessor.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::RacingCarConfigAccessor>;

namespace Tamber {

void RacingCarConfigAccessor::Init() {
  racingCarTotalConfig = ConfigUtil::LoadJson<RacingCarTotalConfig>(ResConfigPathConfig::RACING_CAR);
}

const RacingCarConfig* RacingCarConfigAccessor::GetRacingCarConfigById(int id) const {
  return FindBy(GetAllRacingCarConfig(), &RacingCarConfig::id, id);
}

const RacingContestConfig* RacingCarConfigAccessor::GetRacingContestConfigById(int id) const {
  return FindBy(GetAllRacingContestConfig(), &RacingContestConfig::id, id);
}

// Goes from a trophy back to its contest. Only one contest is returned, so a trophy shared by
// several would not show the others.
const RacingContestConfig* RacingCarConfigAccessor::GetRacingContestConfigByTrophyId(int trophyId) const {
  return FindBy(GetAllRacingContestConfig(), &RacingContestConfig::trophyId, trophyId);
}

const RacingCarDriveEventConfig* RacingCarConfigAccessor::GetRacingCarDriveEventConfigByType(
    RacingDriveEventTypeEnum type) const {
  return FindBy(GetAllRacingCarDriveEventConfig(), &RacingCarDriveEventConfig::type, type);
}

// Many trophies can have the same number of stars, hence a list and not a single entry.
std::vector<const RacingTrophyConfig*> RacingCarConfigAccessor::GetRacingTrophyConfigByStar(int star) const {
  return FilterBy(GetAllRacingTrophyConfig(), &RacingTrophyConfig::star, star);
}

const RacingTrophyConfig* RacingCarConfigAccessor::GetRacingTrophyConfigById(int id) const {
  return FindBy(GetAllRacingTrophyConfig(), &RacingTrophyConfig::id, id);
}

const RacingTrophyUpgradeConfig* RacingCarConfigAccessor::GetLastRacingTrophyUpgradeConfig() const {
  const auto& list = GetAllRacingTrophyUpgradeConfig();
  // Last by position, not by level, so the table must be sorted by level for this to be the
  // highest. An empty list asks EntryAt for index -1.
  return EntryAt(list, static_cast<int>(list.size()) - 1);
}

const RacingTrophyUpgradeConfig* RacingCarConfigAccessor::GetRacingTrophyUpgradeConfigByLevel(
    int level) const {
  return FindBy(GetAllRacingTrophyUpgradeConfig(), &RacingTrophyUpgradeConfig::level, level);
}

const RacingCarPartConfig* RacingCarConfigAccessor::GetRacingCarPartConfigById(RacingCarPartIdEnum id) const {
  return FindBy(GetAllRacingCarPartConfig(), &RacingCarPartConfig::id, id);
}

const RacingPlayerConfig* RacingCarConfigAccessor::GetRacingPlayerConfigById(int id) const {
  return FindBy(GetAllRacingPlayerConfig(), &RacingPlayerConfig::id, id);
}

// The id here is that of the car, not of the player as in GetRacingPlayerConfigById.
const RacingPlayerConfig* RacingCarConfigAccessor::GetRacingPlayerConfigByRacingCarId(int racingCarId) const {
  return FindBy(GetAllRacingPlayerConfig(), &RacingPlayerConfig::carId, racingCarId);
}

const RacingCarUpgradeCostConfig* RacingCarConfigAccessor::GetCarUpgradeCostConfigByCurAttVal(
    int curAttVal) const {
  const auto& list = racingCarTotalConfig.carPartUpgradeCostConfigList;
  const RacingCarUpgradeCostConfig* covering = EntryAt(list, 0);  // values below its start, too
  for (const RacingCarUpgradeCostConfig& config : list) {
    // The last match wins, so the list must be sorted by rising startAttributeVal. With starts at
    // 10, 50 and 100, a value of 70 passes 10 and 50 and gets the entry of 50; exactly 100 already
    // gets the last one, and 5 keeps the first.
    if (config.startAttributeVal <= curAttVal) covering = &config;
  }
  return covering;
}

}  // namespace Tamber
