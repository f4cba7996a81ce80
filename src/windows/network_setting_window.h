#pragma once

#include "engine/ui/button.h"
#include "framework/window_base.h"

namespace Tamber {

// Tells that there is no network, and shows the way to the settings of the device.
class NetworkSettingWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Button> goSettingBtn, closeBtn;
  COMPONENT(NetworkSettingWindow, WindowBase, goSettingBtn, closeBtn)

  void AddEvent() override;
  void RemoveEvent() override;
  void OnCloseBtnClick() override;

 private:
  void OnGoSettingBtnClick();
};

}  // namespace Tamber
