/*
 * Loads the table of the praise boxes and looks up what the next box needs and gives, by the boxes
 * opened so far.
 */
#include "data/tables/praise_config.h"

#include <limits>

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::PraiseConfigAccessor>;

namespace Tamber {

void PraiseConfigAccessor::Init() {
  praiseConfig = ConfigUtil::LoadJson<PraiseConfig>(ResConfigPathConfig::PRAISE);
}

int PraiseConfigAccessor::GetNeedPraiseCountByOpenBoxCount(int openBoxCount) const {
  const int* count = NearestEntry(praiseConfig.needPraiseCountList, openBoxCount);
  // With no entry to go by, the need becomes the largest int, a count out of reach, instead of 0,
  // which would fill boxes at once.
  return count ? *count : std::numeric_limits<int>::max();
}

int PraiseConfigAccessor::GetDiamondNumberByOpenBoxCount(int openBoxCount) const {
  return NearestValue(praiseConfig.diamondNumberList, openBoxCount);
}

}  // namespace Tamber
