/*
 * Loads the card game's table and answers the two lookups that depend on progress: the games
 * played today and the rounds finished.
 */
#include "data/tables/explore_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::ExploreConfigAccessor>;

namespace Tamber {

void ExploreConfigAccessor::Init() {
  exploreConfig = ConfigUtil::LoadJson<ExploreConfig>(ResConfigPathConfig::EXPLORE);
}

int ExploreConfigAccessor::GetNeedOnlineTimeMs(int todayExploreNumber) const {
  return NearestValue(exploreConfig.exploreNeedOnlineTimeMsList, todayExploreNumber);
}

const ExploreConfig::FirstExploreResultConfig* ExploreConfigAccessor::GetFirstExploreResult(
    int finishRoundNum) const {
  // Rounds in the table count from 1: with 0 finished, round 1 is sought; with 2 finished, round
  // 3.
  return FindBy(exploreConfig.firstExploreResultConfigList, &ExploreConfig::FirstExploreResultConfig::round,
                finishRoundNum + 1);
}

}  // namespace Tamber
