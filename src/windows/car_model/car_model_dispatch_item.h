#pragma once

#include "data/records/car_model_total_data.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "kit/star_row.h"
#include "shell/scroll_list.h"

namespace Tamber {

// A car model who can be sent to the car that is asked for, or called back from it.
class CarModelDispatchItem : public ItemRender<std::shared_ptr<CarModelData>> {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> picture;
  Ref<Label> carModelLevel;
  Ref<Label> earningChange;  // what sending him would bring, or cost where a better one stands
  Ref<LocalizationText> carModelName;
  Ref<StarRow> stars;
  Ref<Image> dispatchedImg;  // the car beside which he stands
  Ref<Object> dispatchBtn, cancelDispatchBtn;
  COMPONENT(CarModelDispatchItem, ItemRender<std::shared_ptr<CarModelData>>, picture, carModelLevel,
            earningChange, carModelName, stars, dispatchedImg, dispatchBtn, cancelDispatchBtn)
  METHODS(CarModelDispatchItem, OnDispatchBtnClick, OnCancelDispatchBtnClick)

  void UpdateData(const std::shared_ptr<CarModelData>& model) override;
  void RefreshBtnStatus();
  void OnDispatchBtnClick();
  void OnCancelDispatchBtnClick();
  Object& GetDispatchBtn() const { return *dispatchBtn; }

 private:
  void ShowEarningChange();
};

// The only one who could be sent has a stage to himself.
class CarModelDispatchSoloist : public CarModelDispatchItem {
 public:
  COMPONENT(CarModelDispatchSoloist, CarModelDispatchItem)
};

class CarModelDispatchList : public ScrollListHorizontal<std::shared_ptr<CarModelData>> {
 public:
  COMPONENT(CarModelDispatchList, ScrollListHorizontal<std::shared_ptr<CarModelData>>)
};

}  // namespace Tamber
