#include "data/constants/feature_module_config.h"

#include <algorithm>

#include "engine/platform/log.h"

namespace Tamber {

bool FiveStarPraiseConfig::ShouldShow(int sceneId) {
  return std::ranges::find(SHOW_UNLOCK_SCENE_ID_LIST, sceneId) != SHOW_UNLOCK_SCENE_ID_LIST.end();
}

std::optional<ItemConfig> FiveStarPraiseConfig::GetRewardItem(int sceneId) {
  if (sceneId == 2) return ItemConfig{.type = ItemTypeEnum::DIAMOND, .number = 128};
  if (sceneId == 3) return ItemConfig{.type = ItemTypeEnum::CAR_MODEL, .number = 1};
  LogError("invalid sceneId:{0}", sceneId);
  return std::nullopt;
}

}  // namespace Tamber
