#include "scene/buff_mgr.h"

#include "app/events/app_events.h"
#include "services/buff_svr.h"

namespace Tamber {

void BuffMgr::Init() {
  constexpr int FIRST_MS = 1000, CHEF_MINUTES = 15, LINE_UP_MINUTES = 60;
  RefreshEventHolder::ON_COUNT_DOWN_REFRESH_DATA.AddListener(this,
                                                             [](int ms) { BuffSvr::INSTANCE->Refresh(ms); });
  WaiterAdTipsEventHolder::ON_CHEF_AD_SUCCESS.AddListener(
      this, [] { StartAdBuff(BuffTypeEnum::CHEF_SPEED_UP, CHEF_MINUTES); });
  WaiterAdTipsEventHolder::ON_LINE_UP_AD_SUCCESS.AddListener(
      this, [] { StartAdBuff(BuffTypeEnum::GUEST_LINE_UP_SPEED, LINE_UP_MINUTES); });
  BuffSvr::INSTANCE->Refresh(FIRST_MS);
}

void BuffMgr::StartAdBuff(BuffTypeEnum type, int minutes) {
  constexpr std::int64_t MS_PER_MINUTE = 60'000;
  BuffSvr::INSTANCE->BuffStart(BuffSvr::CreateBuffData(type, minutes * MS_PER_MINUTE));
}

}  // namespace Tamber
