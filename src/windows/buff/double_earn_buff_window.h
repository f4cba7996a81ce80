#pragma once

#include "windows/buff/buff_window.h"

namespace Tamber {

// Doubles what all showrooms earn.
class DoubleEarnBuffWindow : public BuffWindow {
 public:
  Ref<LocalizationText> descText;
  COMPONENT(DoubleEarnBuffWindow, BuffWindow, descText)

 protected:
  Boost GetBoost() const override {
    return {GlobalBuffTypeEnum::DOUBLE_EARNING, FunctionTypeEnum::DOUBLE_EARNING_BUFF};
  }
  void ShowTime(const std::string& time) override {
    descText->SetKeyWithNonLocalizationParam("double_earning_buff_desc", {time});
  }
};

}  // namespace Tamber
