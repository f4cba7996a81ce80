#include "windows/tips/common_waiter_tips_window.h"

#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "home/waiter_tips/waiter_tips.h"

namespace Tamber {

namespace {

void SetHintsEnable(bool canShow) {
  WaiterHeadTipsMgr::SafeGetIns([=](WaiterHeadTipsMgr& mgr) { mgr.SetCanShow(canShow); },
                                "CommonWaiterTipsWindow");
}

}  // namespace

void CommonWaiterTipsWindow::Init(const std::string& descKey, Action accept, Action refuse) {
  SetHintsEnable(false);
  hasPausedHints = true;
  if (WaiterTips::instance && WaiterTips::instance->IsShowing()) WaiterTips::instance->HideTips();
  descTxt->SetKeyWithParam(descKey);
  acceptCb = std::move(accept);
  refuseCb = std::move(refuse);
}

void CommonWaiterTipsWindow::Close() {
  WindowBase::Close();
  if (std::exchange(hasPausedHints, false)) SetHintsEnable(true);
}

// The window is gone before anything else begins.
void CommonWaiterTipsWindow::Answer(const Action& action) {
  if (IsClosing()) return;
  const Action chosen = action;
  Close();
  if (chosen) chosen();
}

}  // namespace Tamber
