/*
 * Connects events to the buff service: the countdown passes its milliseconds on to Refresh, and
 * each of the two advertisement events starts a buff of its own type with a fixed duration. It
 * keeps no running time itself.
 */
#include "scene/buff_mgr.h"

#include "app/events/app_events.h"
#include "data/constants/waiter_tips_module_config.h"
#include "services/buff_svr.h"

namespace Tamber {

void BuffMgr::Init() {
  constexpr int FIRST_MS = 1000;
  RefreshEventHolder::ON_COUNT_DOWN_REFRESH_DATA.AddListener(this,
                                                             [](int ms) { BuffSvr::INSTANCE->Refresh(ms); });
  WaiterAdTipsEventHolder::ON_CHEF_AD_SUCCESS.AddListener(this, [] {
    StartAdBuff(BuffTypeEnum::CHEF_SPEED_UP, WaiterADTipsModuleConfig::CHEF_SPEED_UP_DURATION);
  });
  WaiterAdTipsEventHolder::ON_LINE_UP_AD_SUCCESS.AddListener(this, [] {
    StartAdBuff(BuffTypeEnum::GUEST_LINE_UP_SPEED, WaiterADTipsModuleConfig::GUEST_LINE_UP_DURATION);
  });
  // A first refresh with 1000 ms runs at once, without waiting for a countdown event.
  BuffSvr::INSTANCE->Refresh(FIRST_MS);
}

void BuffMgr::StartAdBuff(BuffTypeEnum type, int ms) {
  BuffSvr::INSTANCE->BuffStart(BuffSvr::CreateBuffData(type, ms));
}

}  // namespace Tamber
