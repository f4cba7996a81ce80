#pragma once

#include "windows/scene_unlock/scene_total_ani_window.h"

namespace Tamber {

// The same farewell as a window of its own, without a report. It pays the coins as it opens.
class SceneUpgradeAniWindow : public SceneTotalAniWindow, public IHasCloseBtn {
 public:
  Ref<Object> sureButton;
  COMPONENT(SceneUpgradeAniWindow, SceneTotalAniWindow, sureButton)
  METHODS(SceneUpgradeAniWindow, OnClick)

  void Init(int sceneIdx);
  void OnClick() { sureButton->IsActive() ? Close() : ShowAll(); }
  void OnCloseBtnClick() override { OnClick(); }

 protected:
  void ShowSureBtn() override;
};

}  // namespace Tamber
