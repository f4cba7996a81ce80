#pragma once

#include <functional>

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// A tab of the handbook, which opens the page of its showroom.
class HandbookSceneBtn : public Component {
 public:
  Ref<Image> background;
  Ref<Label> number;
  std::string btnEnableBg, btnDisableBg;  // of a tab to choose, and of the chosen one
  Color btnEnableTextColor, btnDisableTextColor;
  COMPONENT(HandbookSceneBtn, Component, background, number, btnEnableBg, btnDisableBg, btnEnableTextColor,
            btnDisableTextColor)

  void Init(int scene, std::function<void(int)> callback);
  void CheckSelectState(int sceneIdToSelect);

 private:
  int sceneId = 0;
};

}  // namespace Tamber
