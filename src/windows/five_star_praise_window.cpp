#include "windows/five_star_praise_window.h"

#include "data/constants/application_module_config.h"
#include "engine/time/tween_functions.h"
#include "framework/plugins/quillon_sdk_native_bridge.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void FiveStarPraiseWindow::Init(int /*sceneId*/) {
  praiseDetailText->SetKeyWithNeedLocalizationParam("five_star_praise_detail",
                                                    {ApplicationModuleConfig::APP_NAME_KEY});
}

void FiveStarPraiseWindow::OnGoPraiseBtnClick() {
  constexpr double SECONDS = 1;
  if (thanking.IsRunning()) return;
  QuillonSdkNativeBridge::ToStoreReview(ApplicationModuleConfig::APPLE_STORE_APP_ID);
  LightStars();
  thanking = CallLater(SECONDS, [this] { Thank(); });
}

// One after another, each a little higher.
void FiveStarPraiseWindow::LightStars() {
  constexpr double STEP = 0.12;
  for (int i = 0; i < 5; ++i) {
    CallLater(i * STEP, [this] {
      stars->Land();
      AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_STAR, 1);
    });
  }
}

void FiveStarPraiseWindow::Thank() {
  goPraiseBtn->SetActive(false);
  rejectPraiseBtn->SetActive(false);
  getRewardBtn->SetActive(true);
}

}  // namespace Tamber
