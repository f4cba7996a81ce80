/*
 * Loads the player levels from JSON and finds one by its number.
 */
#include "data/tables/user_level_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::UserConfigAccessor>;

namespace Tamber {

void UserConfigAccessor::Init() {
  userLevelConfigList = ConfigUtil::LoadJson<std::vector<UserLevelConfig>>(ResConfigPathConfig::USER_LEVEL);
}

const UserLevelConfig* UserConfigAccessor::GetUserLevelConfig(int userLevel) const {
  // Levels count from 1 and the list from 0, so level 3 is the entry at index 2.
  return EntryAt(userLevelConfigList, userLevel - 1);
}

}  // namespace Tamber
