#include "scene/guest/guest_talk_bubble.h"

#include "app/events/app_events.h"
#include "data/tables/test_drive_config.h"
#include "services/test_drive_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void GuestTalkBubble::Init(std::function<void()> action, Vec2 pos) {
  GuestBubble::Init(std::move(action), pos);
  progressBar->fillAmount = 1;
  RefreshProgress();
  RefreshEventHolder::ON_MAIN_REFRESH_UI.RemoveListeners(this);
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, [this](int) { RefreshProgress(); });
}

void GuestTalkBubble::RefreshProgress() {
  progressBar->fillAmount = static_cast<float>(TestDriveSvr::INSTANCE->GetGuestLeaveCountdownTimeMs()) /
                            static_cast<float>(TestDriveConfigAccessor::INSTANCE->GetMaxGuestWaitTimeMs());
}

void GuestTalkBubble::SetOrderLayer() {
  GuestBubble::SetOrderLayer();
  canvas->sortingOrder = itemSpriteRenderer->sortingOrder;
}

void GuestTalkBubble::GoBack() {
  RefreshEventHolder::ON_MAIN_REFRESH_UI.RemoveListeners(this);
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber
