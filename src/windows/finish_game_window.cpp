#include "windows/finish_game_window.h"

#include "data/constants/application_module_config.h"
#include "engine/objects/template.h"
#include "framework/platform.h"
#include "framework/plugins/quillon_sdk_native_bridge.h"

namespace Tamber {

void FinishGameWindow::OnCreate() {
  WindowBase::OnCreate();
  fireWorkAniCor.Stop();
  fireWorkAniCor = StartRoutine(LetOffFireworks());
}

Routine FinishGameWindow::LetOffFireworks() {
  constexpr double NEXT_SECONDS = 1.1;
  while (GetObject().IsActive()) {
    Object* rocket = InstantiateLike(&fireWork->GetObject(), fireworkLayout);
    rocket->SetPosition(fireWork->GetObject().Position());
    rocket->SetActive(true);
    co_await Seconds(NEXT_SECONDS);
  }
}

void FinishGameWindow::DownloadBtnClick() {
  using Application = ApplicationModuleConfig;
  QuillonSdkNativeBridge::OpenUrlInBrowser(Platform::IsIOS() ? Application::OTHER_GAME_IOS_APP_URL
                                                             : Application::OTHER_GAME_ANDROID_APP_URL);
  Close();
}

}  // namespace Tamber
