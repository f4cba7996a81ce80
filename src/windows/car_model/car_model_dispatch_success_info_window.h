#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "engine/ui/scroll_view.h"
#include "framework/big_number.h"
#include "framework/window_base.h"
#include "windows/car_model/car_model_dispatch_success_info_item.h"
#include "windows/car_model/car_model_parade.h"

namespace Tamber {

// The models who were sent out parade, and the player reads where they went and what they bring.
class CarModelDispatchSuccessInfoWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<CarModelParade> parade;
  Ref<ScrollView> list;
  Ref<Label> dispatchBeforeEarningText, dispatchAfterEarningText, dispatchEarningChangeText;
  Color earningChangePositiveTextColor, earningChangeNegativeTextColor;
  COMPONENT(CarModelDispatchSuccessInfoWindow, WindowBase, parade, list, dispatchBeforeEarningText,
            dispatchAfterEarningText, dispatchEarningChangeText, earningChangePositiveTextColor,
            earningChangeNegativeTextColor)

  void Init(std::vector<int> carModelIds, const BigNumber& dispatchBeforeEarning,
            const BigNumber& dispatchAfterEarning);
  void OnCloseBtnClick() override { Close(); }

 private:
  void ShowEarning(const BigNumber& before, const BigNumber& after);
  Routine ShowLines(std::vector<int> carModelIds);
};

}  // namespace Tamber
