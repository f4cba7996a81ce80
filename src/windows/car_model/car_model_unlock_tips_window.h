#pragma once

#include "data/tables/car_model_config.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"

namespace Tamber {

// Who is still missing from the collection, and where he can be met.
class CarModelUnlockTipsWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<LocalizationText> title, descriptionText;
  Ref<Image> carModelImg;
  Ref<Object> modelObtainMethodTextParent;
  COMPONENT(CarModelUnlockTipsWindow, WindowBase, title, descriptionText, carModelImg,
            modelObtainMethodTextParent)
  METHODS(CarModelUnlockTipsWindow, OnCloseBtnClick)

  void Init(const CarModelDetailConfig& config);
  void OnCloseBtnClick() override { Close(); }
};

}  // namespace Tamber
