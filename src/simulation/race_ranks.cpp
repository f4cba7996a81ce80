#include "simulation/race_ranks.h"

#include <algorithm>
#include <limits>

#include "data/tables/racing_car_config_accessor.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"

namespace Tamber {

std::vector<int> GetRaceRanks(float accuracy) {
  const RacingContestSvr& contests = *RacingContestSvr::INSTANCE;
  std::vector<int> ranks;
  for (const RacingContestConfig* race : contests.GetContestsToDraw()) {
    int time = std::numeric_limits<int>::max();
    for (const auto& car : RacingCarSvr::INSTANCE->GetAllUnlockRacingCarDataList()) {
      time = std::min(time, contests.CalRacingTime(race->id, car->id, accuracy));
    }
    const auto isAhead = [&](int rival) {
      const auto& rates =
          RacingCarConfigAccessor::INSTANCE->GetRacingPlayerConfigById(rival)->costTimeRateList;
      const float rate = rates[race->driveEventList.size() - 1];
      return static_cast<int>(rate * static_cast<float>(race->standardTime)) <= time;
    };
    ranks.push_back(1 + static_cast<int>(std::ranges::count_if(race->playerIdList, isAhead)));
  }
  return ranks;
}

}  // namespace Tamber
