#include "scene/guest/guest_talk_mgr.h"

#include "services/user_svr.h"

namespace Tamber {

using enum GuestTalkStateEnum;

void GuestTalkMgr::Init() {
  constexpr int TICK_MS = 1000;
  CallEvery(1, 1, [this] { Refresh(TICK_MS); });
}

void GuestTalkMgr::Refresh(int ms) {
  constexpr int LEVEL_OF_TALKS = 100000;
  if (UserSvr::INSTANCE->GetLevel() < LEVEL_OF_TALKS || stateEnum != COUNT_DOWN) return;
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
  talkInterval = TALK_INTERVAL_MS;
  stateEnum = CAN_CREATE;
}

}  // namespace Tamber
