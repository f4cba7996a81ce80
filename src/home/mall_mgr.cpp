#include "home/mall_mgr.h"

#include "app/events/user_events.h"
#include "shell/window_mgr.h"

namespace Tamber {

void MallMgr::OnCreate() { MallEventHolder::ON_VIP_ANI_TRIGGER.AddListener(this, &MallMgr::PlayGetVipAni); }

void MallMgr::PlayGetVipAni() {
  constexpr const char* WINDOW = "GetVipAniWindow";
  if (!HasWindow(WINDOW)) return;
  WindowMgr::instance->HideSomeWindow(WindowLayerEnum::LAYER3);
  AfterClose(WindowMgr::instance->Show(WINDOW, 2), [] { WindowMgr::instance->ReshowAllWindow(); });
}

}  // namespace Tamber
