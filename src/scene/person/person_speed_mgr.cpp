/*
 * Picks the speeds and times for people in a showroom from three sources in a fixed order. A hot
 * sale comes first and overrides the rest, then the values for a fully upgraded showroom, then the
 * ordinary ones. The class keeps no state, so a change shows up at the next question, not in
 * values already handed out.
 */
#include "scene/person/person_speed_mgr.h"

#include <stdexcept>

#include "data/constants/guest_module_config.h"
#include "data/constants/hot_sell_module_config.h"
#include "data/constants/staff_module_config.h"
#include "engine/types/make_instance.h"
#include "scene/store_scene_facade.h"
#include "scene/store_scene_mgr.h"
#include "services/chef_svr.h"
#include "services/guest_svr.h"
#include "services/hot_sell_svr.h"
#include "services/waiter_svr.h"

// An explicit instantiation may stand only once in a program, so it belongs here and not in the
// header.
template class engine::Instance<Tamber::PersonSpeedMgr>;

namespace Tamber {

using enum SkillTypeEnum;

namespace {

// One flag for all showrooms, which is why the getters test it before they look at sceneId.
bool IsHotSelling() { return HotSellSvr::INSTANCE->hotSelling; }

}  // namespace

bool PersonSpeedMgr::CheckFullLevel(int sceneId) const {
  const StoreSceneFacade* facade =
      StoreSceneMgr::instance ? StoreSceneMgr::instance->GetFacade(sceneId) : nullptr;
  // With no manager or no facade for the id, the showroom counts as not fully upgraded.
  return facade && facade->skillFullLevelState;
}

float PersonSpeedMgr::GetFullLevelValue(SkillTypeEnum skill) {
  using Full = SkillFullLevelModuleConfig;
  switch (skill) {
    case CHEF_COOK_TIME:
      return Full::FULL_LEVEL_CHEF_TIME;
    case WAITER_MOVE_SPEED:
      return Full::FULL_LEVEL_WAITER_MOVE_SPEED;
    case GUEST_MOVE_SPEED:
      return Full::FULL_LEVEL_GUEST_MOVE_SPEED;
    case GUEST_LINE_UP_TIME:
      return Full::FULL_LEVEL_GEN_GUEST_TIME;
  }
  // Reached only by a number outside the enumeration.
  throw std::invalid_argument("skill");
}

float PersonSpeedMgr::GetGuestMoveSpeed(int sceneId) const {
  if (IsHotSelling()) return HotSellModuleConfig::HOT_SELL_MOVE_SPEED;
  // Unlike waiters and chefs, guests have one ordinary speed, the same in each showroom.
  return CheckFullLevel(sceneId) ? GetFullLevelValue(GUEST_MOVE_SPEED) : GuestModuleConfig::GUEST_MOVE_SPEED;
}

float PersonSpeedMgr::GetWaiterMoveSpeed(int sceneId) const {
  if (IsHotSelling()) return HotSellModuleConfig::HOT_SELL_MOVE_SPEED;
  return CheckFullLevel(sceneId) ? GetFullLevelValue(WAITER_MOVE_SPEED)
                                 : WaiterSvr::INSTANCE->GetWaiterMoveSpeed(sceneId);
}

float PersonSpeedMgr::GetChefCookTime(int sceneId) const {
  if (IsHotSelling()) return HotSellModuleConfig::HOT_SELL_COOK_TIME;
  return CheckFullLevel(sceneId) ? GetFullLevelValue(CHEF_COOK_TIME)
                                 : ChefSvr::INSTANCE->GetChefBuildTimeSec(sceneId);
}

float PersonSpeedMgr::GetChefAnimTimeScale() const {
  // Full upgrades do not change this scale, though they do change the cook time.
  return IsHotSelling() ? ChefModuleConfig::CHEF_HOT_SELL_ANIM_TIME_SCALE : 1;
}

int PersonSpeedMgr::GetLineUpGuestGenTimeSpace(int sceneId) const {
  constexpr float MS_PER_SECOND = 1000;
  if (IsHotSelling()) return GuestLineUpModuleConfig::HOT_SELL_GEN_GUEST_TIME;
  // The factor applies to the last branch only: 2.5 seconds become 2500, while the full-level
  // value is passed on as it is and must already be in milliseconds. The cast drops fractions.
  return static_cast<int>(CheckFullLevel(sceneId)
                              ? GetFullLevelValue(GUEST_LINE_UP_TIME)
                              : GuestSvr::INSTANCE->GetGuestRefreshTimeSec(sceneId) * MS_PER_SECOND);
}

}  // namespace Tamber
