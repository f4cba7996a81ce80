#include "windows/tips/common_waiter_tips_window.h"

#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "home/waiter_tips/waiter_tips.h"

namespace Tamber {

constexpr const char* NAME = "CommonWaiterTipsWindow";

void CommonWaiterTipsWindow::Init(const std::string& descKey, Action accept, Action refuse) {
  hasPausedHints = WaiterHeadTipsMgr::SafeGetIns(
      [](WaiterHeadTipsMgr& hints) {
        hints.SetCanShow(false);
        if (WaiterTips::instance->IsShowing()) WaiterTips::instance->HideTips();
      },
      NAME);
  descTxt->SetKeyWithParam(descKey);
  acceptCb = std::move(accept);
  refuseCb = std::move(refuse);
}

void CommonWaiterTipsWindow::Close() {
  WindowBase::Close();
  if (!std::exchange(hasPausedHints, false)) return;
  WaiterHeadTipsMgr::SafeGetIns([](WaiterHeadTipsMgr& hints) { hints.SetCanShow(true); }, NAME);
}

// The window is gone before anything else begins.
void CommonWaiterTipsWindow::Answer(const Action& action) {
  if (IsClosing()) return;
  const Action chosen = action;
  Close();
  if (chosen) chosen();
}

}  // namespace Tamber
