#pragma once

#include "windows/buff/double_earn_buff_window.h"

namespace Tamber {

// The same boost, as an idea of the secretary's. It is never free.
class SecretaryTipDoubleEarnBuffWindow : public DoubleEarnBuffWindow {
 public:
  COMPONENT(SecretaryTipDoubleEarnBuffWindow, DoubleEarnBuffWindow)

 protected:
  Boost GetBoost() const override {
    Boost boost = DoubleEarnBuffWindow::GetBoost();
    boost.isFirstTimeFree = false;
    return boost;
  }
  void ShowTime(const std::string& time) override {
    descText->SetKeyWithNonLocalizationParam("secretary_tip_double_earning_desc", {time});
  }
};

}  // namespace Tamber
