#pragma once

#include <vector>

#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "windows/handbook/handbook_scene_btn.h"
#include "windows/handbook/handbook_scene_view.h"

namespace Tamber {

// All cars of all showrooms in all their versions, with sketches of those that are still missing. It opens at the
// showroom that the player looks at.
class HandbookWindow : public WindowBase, public IHasCloseBtn {
 public:
  std::vector<Ref<HandbookSceneBtn>> sceneBtnList;
  std::vector<Ref<HandbookSceneView>> sceneViewList;
  Ref<LocalizationText> sceneName, sceneDescription;
  COMPONENT(HandbookWindow, WindowBase, sceneBtnList, sceneViewList, sceneName, sceneDescription)
  METHODS(HandbookWindow, OnCloseBtnClick)

  void OnStart() override;
  void OnSceneBtnClick(int sceneId) { RefreshView(sceneId); }
  void OnCloseBtnClick() override { Close(); }

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::FADE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  int FindFirstScene() const;
  void RefreshView(int sceneId);

  int curSelectSceneId = 0;
};

}  // namespace Tamber
