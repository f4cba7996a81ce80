#pragma once

#include <vector>

#include "windows/handbook/handbook_item.h"

namespace Tamber {

// A page of the handbook: all cars of one showroom.
class HandbookSceneView : public Component {
 public:
  COMPONENT(HandbookSceneView, Component)

  void Init(int scene) { sceneId = scene; }
  void CheckShowOrHide(int sceneIdToShow);

 private:
  int sceneId = 0;
  std::vector<HandbookItem*> handBookItemList;  // once it has been shown
};

}  // namespace Tamber
