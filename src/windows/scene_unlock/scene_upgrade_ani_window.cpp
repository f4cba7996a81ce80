#include "windows/scene_unlock/scene_upgrade_ani_window.h"

#include "effects/shine_scale_button.h"
#include "engine/time/tween_functions.h"
#include "services/store_scene_svr.h"

namespace Tamber {

void SceneUpgradeAniWindow::Init(int sceneIdx) {
  StoreSceneSvr::INSTANCE->GetSceneUnlockRewardBecauseUnlock(sceneIdx);
  SceneTotalAniWindow::Init(sceneIdx);
}

void SceneUpgradeAniWindow::ShowSureBtn() {
  SceneTotalAniWindow::ShowSureBtn();
  sureButton->SetActive(true);
  sureButton->SetLocalScale({0, 0, 1});
  tween::Scale(sureButton, 1, sureBtnShowTime)->SetEase(Ease::OUT_BACK)->OnComplete([this] {
    if (auto* shine = sureButton->Get<ShineScaleButton>()) shine->SetEnabled(true);
  });
}

}  // namespace Tamber
