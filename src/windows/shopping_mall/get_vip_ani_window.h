#pragma once

#include "engine/ui/image.h"
#include "framework/window_base.h"

namespace Tamber {

// Crowns a new VIP: his crown appears, jumps onto his picture in the top bar, and the picture changes. It runs
// by itself and takes no input.
class GetVipAniWindow : public WindowBase {
 public:
  Ref<Object> aniCtrl;     // the crown as it appears
  Ref<Object> iconImage;   // the one that jumps
  Ref<Object> crownTrack;  // its trail
  Ref<Object> crownLight;  // where it lands
  Ref<Object> moveGroup;   // all of what jumps
  Ref<Image> vipHeadImg, normalHeadImg;
  COMPONENT(GetVipAniWindow, WindowBase, aniCtrl, iconImage, crownTrack, crownLight, moveGroup, vipHeadImg,
            normalHeadImg)

  // It lies where its template puts it.
  int SetSortingOrder(int order) override { return order + GetUsedSortOrder(); }

  void OnStart() override;
  void OnDestroy() override;

 private:
  Routine Crown();
  float FlyToHead();  // answers how long it takes
};

}  // namespace Tamber
