#include "windows/rocket/rocket_scene_finish_window.h"

#include "data/settings.h"
#include "framework/platform.h"
#include "framework/plugins/quillon_sdk_native_bridge.h"

namespace Tamber {

void RocketSceneFinishWindow::SureBtnClick() {
  if (Platform::IsIOS()) QuillonSdkNativeBridge::ToAppStore(settings.appleStoreAppId);
  Close();
}

}  // namespace Tamber
