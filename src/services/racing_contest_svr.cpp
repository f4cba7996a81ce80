#include "services/racing_contest_svr.h"

#include "data/constants/racing_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "framework/date_util.h"

namespace Tamber {

void RacingContestSvr::CreateData() {
  const RacingCarConfigAccessor& table = *RacingCarConfigAccessor::INSTANCE;
  data.remainContestNum = table.GetDefaultRacingContestNum();
  data.lastRecoverRemainContestNumTimeMs = DateUtil::GetCurMillisecond();
  data.currentRandomContestId = RacingModuleConfig::DEFAULT_INVALID_CONTEST_ID;
  for (const RacingContestConfig& contest : table.GetAllRacingContestConfig()) {
    if (contest.unlockNeedTrophyStar == 0) data.unlockContestIdList.push_back(contest.id);
  }
}

}  // namespace Tamber
