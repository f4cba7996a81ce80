#pragma once

#include <optional>
#include <vector>

#include "engine/armature/armature.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"

namespace Tamber {

// Announces a fever: cars drop from the sky, and the car models run to their places in the showroom. It goes
// by itself, and with that the fever begins.
class HotSellFeverWindow : public WindowBase {
 public:
  Ref<Image> bgImage;
  Ref<CanvasGroup> lightTrans, titleTrans, carAniHolder;
  Ref<Object> carModelAniHolder;
  COMPONENT(HotSellFeverWindow, WindowBase, bgImage, lightTrans, titleTrans, carAniHolder, carModelAniHolder)

  void OnStart() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::CUSTOM; }
  void DoCustomTransIn(Complete complete) override { complete(); }

 private:
  void InitCarModel();
  void ShowTitle();
  void DropCars();
  void SendModelsToTheShowroom();
  static void Leap(Armature& model, std::optional<Vec2> place);

  std::vector<Armature*> carModelAniCtrlList;
};

}  // namespace Tamber
