#pragma once

#include "data/records/car_model_total_data.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "windows/car_model/car_model_stars.h"

namespace Tamber {

class CarModelDispatchWindow;

// A car model who can be sent to the car that is asked for, or called back from it.
class CarModelDispatchItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> picture;
  Ref<Label> carModelLevel, addedPrice;
  Ref<LocalizationText> carModelName;
  Ref<CarModelStars> stars;
  Ref<Image> dispatchedImg;  // the car beside which he stands
  Ref<Object> dispatchBtn, cancelDispatchBtn;
  COMPONENT(CarModelDispatchItem, Component, picture, carModelLevel, addedPrice, carModelName, stars,
            dispatchedImg, dispatchBtn, cancelDispatchBtn)
  METHODS(CarModelDispatchItem, OnDispatchBtnClick, OnCancelDispatchBtnClick)

  void Init(std::shared_ptr<CarModelData> data, CarModelDispatchWindow& window);
  void RefreshBtnStatus();
  void OnDispatchBtnClick();
  void OnCancelDispatchBtnClick();
  Object& GetDispatchBtn() const { return *dispatchBtn; }

 private:
  std::shared_ptr<CarModelData> carModelData;
  Ref<CarModelDispatchWindow> parent;
};

}  // namespace Tamber
