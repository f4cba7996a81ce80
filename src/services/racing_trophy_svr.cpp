#include "services/racing_trophy_svr.h"

#include "app/events/feature_events.h"
#include "data/lookup.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/types/make_instance.h"
#include "services/damaged_record.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::RacingTrophySvr>;

namespace Tamber {

namespace {

const RacingCarConfigAccessor& Table() { return *RacingCarConfigAccessor::INSTANCE; }

int GetHighestLevel() {
  const RacingTrophyUpgradeConfig* last = Table().GetLastRacingTrophyUpgradeConfig();
  return last ? last->level : 1;
}

}  // namespace

void RacingTrophySvr::AfterLoad() {
  EraseDuplicates("racing trophy", data, &RacingTrophyData::id);
  for (const RacingTrophyConfig& config : Table().GetAllRacingTrophyConfig()) {
    if (GetTrophyData(config.id)) continue;
    data.push_back(std::make_shared<RacingTrophyData>(RacingTrophyData{.id = config.id, .level = 1}));
    MarkSave();
  }
  for (const DataPtr& trophy : data) {
    ClampToRange("number of trophies", trophy->totalNum, 0, MOST_OF_A_KIND);
    ClampToRange("level of a trophy", trophy->level, 1, GetHighestLevel());
  }
}

RacingTrophySvr::DataPtr RacingTrophySvr::GetTrophyData(int id) const {
  const DataPtr* trophy = FindBy(data, &RacingTrophyData::id, id);
  return trophy ? *trophy : nullptr;
}

int RacingTrophySvr::GetTrophyTotalNumById(int id) const {
  const DataPtr trophy = GetTrophyData(id);
  return trophy ? trophy->totalNum : 0;
}

int RacingTrophySvr::GetTotalOwnTrophyNum() const {
  return static_cast<int>(std::ranges::count_if(
      Table().GetAllRacingTrophyConfig(), [&](const auto& config) { return CheckOwnTrophy(config.id); }));
}

int RacingTrophySvr::GetTrophyNumByStar(int star) const {
  int num = 0;
  for (const auto* config : Table().GetRacingTrophyConfigByStar(star))
    num += GetTrophyTotalNumById(config->id);
  return num;
}

bool RacingTrophySvr::CheckTrophyNumReachLimit(int id) const {
  const RacingContestConfig* contest = Table().GetRacingContestConfigByTrophyId(id);
  return !contest || GetTrophyTotalNumById(id) >= contest->trophyNumLimit;
}

// ---- Bonus ----

int RacingTrophySvr::GetTrophyProfitAdditionPercent(int id) const {
  const RacingTrophyConfig* config = Table().GetRacingTrophyConfigById(id);
  return config && CheckOwnTrophy(id) ? GetTrophyData(id)->level * config->star : 0;
}

int RacingTrophySvr::GetTotalProfitAdditionPercent() const {
  int percent = 0;
  for (const auto& config : Table().GetAllRacingTrophyConfig()) {
    percent += GetTrophyProfitAdditionPercent(config.id);
  }
  return percent;
}

// ---- Winning and raising ----

bool RacingTrophySvr::AddTrophy(int id, int num) {
  const DataPtr trophy = GetTrophyData(id);
  if (num <= 0 || !trophy) return false;
  AddSaturating(trophy->totalNum, num, MOST_OF_A_KIND);
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  RacingContestSvr::INSTANCE->UnlockContests();
  RacingCarSvr::INSTANCE->OnGetTrophy();
  RacingTrophyEventHolder::ON_CHANGE_RACING_TROPHY_NUM.Invoke(id);
  return true;
}

bool RacingTrophySvr::CheckTrophyLevelReachMax(int id) const {
  const DataPtr trophy = GetTrophyData(id);
  return !trophy || trophy->level >= GetHighestLevel();
}

bool RacingTrophySvr::CheckTrophyCanUpgrade(int id) const {
  const DataPtr trophy = GetTrophyData(id);
  if (!trophy || CheckTrophyLevelReachMax(id)) return false;
  const RacingTrophyUpgradeConfig* next = Table().GetRacingTrophyUpgradeConfigByLevel(trophy->level);
  return next && trophy->totalNum >= next->num;
}

bool RacingTrophySvr::CheckUpgradeNotice() const {
  return std::ranges::any_of(Table().GetAllRacingTrophyConfig(),
                             [&](const auto& config) { return CheckTrophyCanUpgrade(config.id); });
}

bool RacingTrophySvr::UpgradeTrophy(int id) {
  if (!CheckTrophyCanUpgrade(id)) return false;
  ++GetTrophyData(id)->level;
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  RacingTrophyEventHolder::ON_UPGRADE_RACING_TROPHY_LEVEL.Invoke(id);
  return true;
}

}  // namespace Tamber
