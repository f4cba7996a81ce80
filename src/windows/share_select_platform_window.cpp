#include "windows/share_select_platform_window.h"

#include "engine/ui/rect.h"

namespace Tamber {

void ShareSelectPlatformWindow::Init(Vec2 originUiPos, Select selectCb, Cancel cancelCb) {
  bgTrans->SetPosition(CalBgPos(originUiPos));
  for (auto* button : btnHolder->AllBelow<ShareSelectPlatformBtn>()) button->Init(this);
  selectCallback = std::move(selectCb);
  cancelCallback = std::move(cancelCb);
}

// Below a button in the upper half of the screen, above one in the lower half.
Vec2 ShareSelectPlatformWindow::CalBgPos(Vec2 originUiPos) const {
  const float height = bgTrans->GetRect()->GetSize().y / PIXELS_PER_UNIT;
  return {0, originUiPos.y + height * (originUiPos.y > 0 ? -0.5f : 0.5f)};
}

void ShareSelectPlatformWindow::OnSelectPlatformBtnClick(SharePlatformEnum platform) {
  if (IsClosing()) return;
  if (selectCallback) selectCallback(platform);
  Close();
}

void ShareSelectPlatformWindow::OnCancelBtnClick() {
  if (IsClosing()) return;
  if (cancelCallback) cancelCallback();
  Close();
}

}  // namespace Tamber
