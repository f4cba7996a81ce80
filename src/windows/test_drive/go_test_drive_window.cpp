#include "windows/test_drive/go_test_drive_window.h"

#include "app/analysis_mgr.h"
#include "framework/skeleton_anim_util.h"
#include "services/hot_sell_svr.h"
#include "services/test_drive_svr.h"
#include "shell/window_mgr.h"
#include "windows/test_drive/test_drive_window.h"

namespace Tamber {

void GoTestDriveWindow::Init(Guest* guest) {
  targetGuest = guest;
  SkeletonAnimUtil::ChangeSkin(figure, std::to_string(guest->data->roleId), nullptr, true);
  figure->flipX = true;
  figure->Play("dialogue", 0);
  remainNumText->SetNonLocalizationParam({std::to_string(TestDriveSvr::INSTANCE->GetTodayRemainNum())});
  TestDriveSvr::INSTANCE->GuestWaitReceiveTestDrive();
}

// He goes when his showroom does, and may have lost his patience just before the window opened.
void GoTestDriveWindow::OnFrame() {
  if (!IsClosing() && !IsThere()) Remove();
}

bool GoTestDriveWindow::IsThere() const {
  return targetGuest && TestDriveSvr::INSTANCE->GetGuestDemandList();
}

void GoTestDriveWindow::Remove() {
  TestDriveSvr::INSTANCE->GuestWaitTestDrive();
  WindowBase::Remove();
}

void GoTestDriveWindow::OnAcceptBtnClick() {
  if (IsClosing() || !IsThere()) return;
  if (HotSellSvr::INSTANCE->hotSelling) {
    return WindowMgr::instance->ShowNormalToast("test_drive_too_busy", true);
  }
  AnalysisMgr::SendUserBehaviorEvent("ClickGoTestDrive");
  targetGuest->SetTalkState(GuestTalkStateEnum::TALKING);
  targetGuest->RemoveTalkItem();
  WindowMgr::instance->Show<TestDriveWindow>(1)->Init(*targetGuest);
  Remove();
}

// He hears of it, and goes by himself.
void GoTestDriveWindow::OnRefuseBtnClick() {
  if (IsClosing()) return;
  TestDriveSvr::INSTANCE->GuestLeave();
  AnalysisMgr::SendUserBehaviorEvent("ClickRefuseTestDrive");
  Remove();
}

}  // namespace Tamber
