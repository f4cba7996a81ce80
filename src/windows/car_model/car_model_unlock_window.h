#pragma once

#include "engine/armature/armature.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// Introduces a car model that the player has just won for the first time.
class CarModelUnlockWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Armature> figure;
  Ref<LocalizationText> nameText, descriptionText;
  COMPONENT(CarModelUnlockWindow, WindowBase, figure, nameText, descriptionText)
  METHODS(CarModelUnlockWindow, OnMaskBtnClick)

  void Init(int carModelId);
  void OnMaskBtnClick();
  void OnCloseBtnClick() override { OnMaskBtnClick(); }
};

}  // namespace Tamber
