#include "scene/guest/guest_talk_mgr.h"

#include "services/user_svr.h"

namespace Tamber {

using enum GuestTalkStateEnum;

void GuestTalkMgr::Init() {
  constexpr int TICK_MS = 1000;
  CallEvery(1, 1, [this] { Refresh(TICK_MS); });
}

void GuestTalkMgr::Refresh(int ms) {
  if (UserSvr::INSTANCE->GetLevel() < GuestTalkModuleConfig::FUNCTION_OPEN_LEVEL || stateEnum != COUNT_DOWN)
    return;
  talkInterval -= ms;
  if (talkInterval <= 0) TalkCdFinished();
}

bool GuestTalkMgr::TryCreateGuestTalkBubble() {
  if (!CheckCreateGuestTalkBubble()) return false;
  stateEnum = WAIT_TALKING;
  return true;
}

bool GuestTalkMgr::CheckCreateGuestTalkBubble() const { return talkEnable > 0 && stateEnum == CAN_CREATE; }

void GuestTalkMgr::TalkTryCancel() {
  if (stateEnum == WAIT_TALKING) stateEnum = CAN_CREATE;
}

void GuestTalkMgr::TalkCdFinished() {
  talkInterval = GuestTalkModuleConfig::GUEST_TALK_BUBBLE_INTERVAL;
  stateEnum = CAN_CREATE;
}

}  // namespace Tamber
