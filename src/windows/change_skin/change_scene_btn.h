#pragma once

#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// A tab of the window of skins, which shows the eggs of its showroom. The red dot says that one of them can
// be opened.
class ChangeSceneBtn : public Component {
 public:
  Ref<Image> btnImg, place;
  Ref<Object> redDot;
  std::string normalImg, selectImg;
  COMPONENT(ChangeSceneBtn, Component, btnImg, place, redDot, normalImg, selectImg)

  void Init(int sceneId);
  int GetSceneId() const { return curSceneId; }

  void SelectStatus();
  void NormalStatus();

 private:
  void RefreshRedDot();

  int curSceneId = 0;
};

}  // namespace Tamber
