#include "windows/network_setting_window.h"

#include "framework/plugins/quillon_sdk_native_bridge.h"

namespace Tamber {

void NetworkSettingWindow::AddEvent() {
  goSettingBtn->onClick.AddListener(this, &NetworkSettingWindow::OnGoSettingBtnClick);
  closeBtn->onClick.AddListener(this, &NetworkSettingWindow::OnCloseBtnClick);
}

void NetworkSettingWindow::RemoveEvent() {
  goSettingBtn->onClick.RemoveAllListeners();
  closeBtn->onClick.RemoveAllListeners();
}

// The window stays open: the player comes back to it.
void NetworkSettingWindow::OnGoSettingBtnClick() { QuillonSdkNativeBridge::ToNetworkSetting(); }

void NetworkSettingWindow::OnCloseBtnClick() {
  RemoveEvent();
  Close();
}

}  // namespace Tamber
