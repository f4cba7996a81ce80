/*
 * Loads the guests, grouped by showroom, and their attribute upgrades, and builds the list of
 * decorations in code instead of reading it from a table. Guests are then looked up by id or name
 * id, or drawn at random from one showroom or from those up to a highest one. Init walks the
 * showrooms, so their accessor must have been initialised before.
 */
#include "data/tables/guest_config.h"

#include "data/tables/scene_config.h"
#include "engine/types/make_instance.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::GuestConfigAccessor>;

namespace Tamber {

using UnlockConfig = SceneDecorateConfig::UnlockConfig;

void GuestConfigAccessor::Init() {
  sceneToGuestInfoConfigDict =
      ConfigUtil::LoadJson<SceneMap<GuestInfoConfig>>(ResConfigPathConfig::GUEST_INFO);
  attributes.Load(ResConfigPathConfig::GUEST_ATTRIBUTE_UPGRADE,
                  ResConfigPathConfig::GUEST_ATTRIBUTE_UPGRADE_ORDER);
  // Needs the showrooms but not the two tables loaded above; without showrooms the list stays
  // empty.
  InitDecorateConfig();
}

// Arches and the people with balloons are always there.
void GuestConfigAccessor::InitDecorateConfig() {
  // Guest level first, then the part it opens. The levels are the same in each showroom.
  static constexpr std::pair<int, SceneDecoratePartEnum> PARTS[] = {
      {2, SceneDecoratePartEnum::LINE_UP_CARPET},
      {3, SceneDecoratePartEnum::BIG_STOMACH_KING_WAITER},
      {4, SceneDecoratePartEnum::BIG_STOMACH_KING_CARPET},
      {6, SceneDecoratePartEnum::GUEST_LEAVE_CARPET},
      {8, SceneDecoratePartEnum::GUEST_WAITER},
      {10, SceneDecoratePartEnum::ROAD_CARPET},
  };
  // Lets Init run again without doubling the entries.
  sceneDecorateConfig.decorateUnlockConfigList.clear();
  // Two showrooms with these six parts give twelve entries, grouped by showroom and with rising
  // levels within each.
  for (const SceneConfig& scene : SceneConfigAccessor::INSTANCE->GetAllSceneConfig()) {
    for (const auto& [level, part] : PARTS) {
      sceneDecorateConfig.decorateUnlockConfigList.push_back({scene.id, level, part});
    }
  }
}

const GuestInfoConfig* GuestConfigAccessor::GetGuestInfoConfig(int guestId) const {
  return sceneToGuestInfoConfigDict.FindFirst(&GuestInfoConfig::id, guestId);
}

// A guest who exists but belongs to another showroom is not found here, unlike in the overload
// without a showroom.
const GuestInfoConfig* GuestConfigAccessor::GetGuestInfoConfig(int sceneId, int guestId) const {
  return FindBy(GetAllGuestInfoConfigBySceneId(sceneId), &GuestInfoConfig::id, guestId);
}

const GuestInfoConfig* GuestConfigAccessor::GetGuestInfoConfigByNameId(const std::string& nameId) const {
  return sceneToGuestInfoConfigDict.FindFirst(&GuestInfoConfig::nameId, nameId);
}

const GuestInfoConfig* GuestConfigAccessor::GetRanGuestInfoConfigBySceneId(int sceneId) const {
  return RandomEntry(GetAllGuestInfoConfigBySceneId(sceneId));
}

const GuestInfoConfig* GuestConfigAccessor::GetRanGuestInfoConfigByHighestSceneId(int highestSceneId) const {
  // The list is a temporary, but it holds pointers to the table's own entries, so the result
  // outlives it.
  return RandomOf(GetAllGuestInfoConfigByHighestSceneId(highestSceneId));
}

std::vector<const UnlockConfig*> GuestConfigAccessor::GetAllSceneDecorate(int sceneId) const {
  return FilterBy(sceneDecorateConfig.decorateUnlockConfigList, &UnlockConfig::sceneId, sceneId);
}

const UnlockConfig* GuestConfigAccessor::GetSceneDecorate(int sceneId,
                                                          SceneDecoratePartEnum decoratePart) const {
  for (const UnlockConfig* config : GetAllSceneDecorate(sceneId)) {
    if (config->decoratePart == decoratePart) return config;
  }
  // Reached for an unknown showroom and for a part that no level opens.
  return nullptr;
}

}  // namespace Tamber
