#pragma once

#include <functional>

#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// A tab of the handbook, which opens the page of its showroom.
class HandbookSceneBtn : public Component {
 public:
  Ref<Image> background;
  std::string btnEnableBg, btnDisableBg;  // of a tab to choose, and of the chosen one
  COMPONENT(HandbookSceneBtn, Component, background, btnEnableBg, btnDisableBg)

  void Init(int scene, std::function<void(int)> callback);
  void CheckSelectState(int sceneIdToSelect);

 private:
  int sceneId = 0;
};

}  // namespace Tamber
